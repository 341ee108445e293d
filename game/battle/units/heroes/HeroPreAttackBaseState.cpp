#include "game/battle/units/heroes/HeroPreAttackBaseState.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Hero::States {

DERIVED_FIELDS(HeroPreAttackBaseState, HeroStateBase)

void HeroPreAttackBaseState::OnEnter() {}
void HeroPreAttackBaseState::OnUpdate() {}

}  // namespace GVLEngine::Entity::Hero::States
