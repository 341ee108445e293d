#include "game/battle/units/heroes/HeroCinematicIdleState.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Hero::States {

DERIVED_FIELDS(HeroCinematicIdleState, HeroStateBase)

void HeroCinematicIdleState::OnEnter() {}

}  // namespace GVLEngine::Entity::Hero::States
