#include "game/battle/units/heroes/HeroIdleState.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Hero::States {

DERIVED_FIELDS(HeroIdleState, HeroRadarState)

void HeroIdleState::OnEnter() {}
void HeroIdleState::OnUpdate() {}

}  // namespace GVLEngine::Entity::Hero::States
