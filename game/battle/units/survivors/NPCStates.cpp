#include "game/battle/units/survivors/NPCStates.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Entity::NPC {

FIELDS(NPCStateBase)
DERIVED_FIELDS(NPCIdleState, NPCStateBase)
DERIVED_FIELDS(NPCRunState, NPCStateBase)
DERIVED_FIELDS(NPCWoundedIdleState, NPCStateBase)

void NPCIdleState::OnEnter() {}
void NPCIdleState::OnUpdate() {}
void NPCRunState::OnUpdate() {}
void NPCWoundedIdleState::OnEnter() {}
void NPCWoundedIdleState::OnUpdate() {}

}  // namespace GVLEngine::Entity::NPC
