#include "game/battle/units/zombies/EnemyKamikazeAttackBehaviour.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Enemy {

DERIVED_FIELDS(EnemyKamikazeAttackBehaviour, EnemyAttackBehaviour)

void EnemyKamikazeAttackBehaviour::OnEnable() {}
void EnemyKamikazeAttackBehaviour::OnFrame() {}
void EnemyKamikazeAttackBehaviour::TryHitOpponent() {}

}  // namespace GVLEngine::Entity::Enemy
