#include "game/battle/units/heroes/HeroWorkingState.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Hero::States {

DERIVED_FIELDS(HeroWorkingState, HeroRadarState)

void HeroWorkingState::OnEnter() {}
void HeroWorkingState::OnUpdate() {}

}  // namespace GVLEngine::Entity::Hero::States
