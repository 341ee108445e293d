/*
 * Removes the listed objects and completes, all within one completion check.
 */
#include "game/battle/scripting/triggers/objects/ObjectDeletionTrigger.h"

#include "engine/data/Fields.h"
#include "game/battle/objects/common/Ground.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(ObjectDeletionTrigger, GameEventTrigger, eventObjectsToDelete)

void ObjectDeletionTrigger::CheckCompletion() {
    for (const Ref<SceneObject>& gone : eventObjectsToDelete) {
        if (!gone) continue;
        // Needs the object to still be there, so it comes before Destroy.
        OpenGround(gone);
        Destroy(gone);
    }
    Complete();
}

}  // namespace GVLEngine::PlayState::Events
