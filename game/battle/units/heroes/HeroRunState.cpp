#include "game/battle/units/heroes/HeroRunState.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Hero::States {

DERIVED_FIELDS(HeroRunState, HeroRadarState)

void HeroRunState::OnEnter() {}
void HeroRunState::OnUpdate() {}
void HeroRunState::OnExit() {}

}  // namespace GVLEngine::Entity::Hero::States
