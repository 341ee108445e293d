#include "game/battle/units/zombies/EnemyMeleeAttackBehaviour.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Enemy {

DERIVED_FIELDS(EnemyMeleeAttackBehaviour, EnemyAttackBehaviour, hasAttackAnimation)

void EnemyMeleeAttackBehaviour::OnFirstFrame() {}
void EnemyMeleeAttackBehaviour::OnFrame() {}
void EnemyMeleeAttackBehaviour::TryHitOpponent() {}

}  // namespace GVLEngine::Entity::Enemy
