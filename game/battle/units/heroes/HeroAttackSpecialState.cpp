#include "game/battle/units/heroes/HeroAttackSpecialState.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Hero::States {

DERIVED_FIELDS(HeroAttackSpecialState, HeroStateBase, weaponDefinition)

void HeroAttackSpecialState::OnEnter() {}
void HeroAttackSpecialState::OnExit() {}

}  // namespace GVLEngine::Entity::Hero::States
