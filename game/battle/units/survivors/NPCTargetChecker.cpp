#include "game/battle/units/survivors/NPCTargetChecker.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Entity::NPC {

DERIVED_FIELDS(NPCTargetChecker, TargetChecker)

void NPCTargetChecker::OnFirstFrame() {}
void NPCTargetChecker::CheckTargets() {}

}  // namespace GVLEngine::Entity::NPC
