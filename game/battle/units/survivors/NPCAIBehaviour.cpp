/*
 * Turns move orders for a survivor into targets for its path agent. The agent is given objects to
 * follow, so a plain position gets a helper object, made at the first order and moved by later
 * ones. An entity is followed directly and also reported to the target checker. The getters fill
 * the private members through OnSameObject.
 */
#include "game/battle/units/survivors/NPCAIBehaviour.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "engine/paths/DestinationSetter.h"
#include "engine/paths/PathAgent.h"
#include "game/battle/Lookup.h"
#include "game/battle/objects/common/PausableObject.h"
#include "game/battle/units/movement/Walk.h"
#include "game/battle/units/survivors/NPCTargetChecker.h"

namespace GVLEngine::Entity::NPC {

DERIVED_FIELDS(NPCAIBehaviour, RescuedSurvivor, isWounded)

void NPCAIBehaviour::OnFirstFrame() {
    RescuedSurvivor::OnFirstFrame();
    // GetAIPath fills aiPath, so it has to run before the member is used.
    if (GetAIPath()) aiPath->maxSpeed = speed;
}

// The helper object is made under "_Dynamic" and not under the survivor, so it has to be destroyed
// separately.
void NPCAIBehaviour::OnDestroy() { Destroy(targetLocation); }

void NPCAIBehaviour::MoveToPosition(Vector3 position) {
    Log::Message("NPC MoveToPosition");
    if (!targetLocation) targetLocation = SceneObject::Make(name + "Target", SceneObject::FindByName("_Dynamic"));
    targetLocation->SetPosition({position.x, position.y});
    GoTo(GetAIPath(), targetLocation);
}

void NPCAIBehaviour::MoveToTarget(Shared<Target> target) {
    // The checker is told of a null target too, while the agent then keeps the destination it has.
    if (GetTargetChecker()) targetChecker->SetTarget(target);
    if (target) GoTo(GetAIPath(), target->targetEntity);
}

Ref<PausableObject> NPCAIBehaviour::GetPausableObject() { return OnSameObject(*this, pausableObject); }
Ref<PathAgent> NPCAIBehaviour::GetAIPath() { return OnSameObject(*this, aiPath); }
Ref<DestinationSetter> NPCAIBehaviour::GetAIDestinationSetter() { return OnSameObject(*this, aiDestinationSetter); }
Ref<NPCTargetChecker> NPCAIBehaviour::GetTargetChecker() { return OnSameObject(*this, targetChecker); }

}  // namespace GVLEngine::Entity::NPC
