#include "game/battle/units/heroes/HeroAttackBaseState.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Hero::States {

DERIVED_FIELDS(HeroAttackBaseState, HeroStateBase)

void HeroAttackBaseState::OnEnter() {}
void HeroAttackBaseState::OnUpdate() {}

}  // namespace GVLEngine::Entity::Hero::States
