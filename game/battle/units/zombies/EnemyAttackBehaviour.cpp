#include "game/battle/units/zombies/EnemyAttackBehaviour.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Enemy {

FIELDS(EnemyAttackBehaviour, attackPoint)

void EnemyAttackBehaviour::OnFirstFrame() {}

}  // namespace GVLEngine::Entity::Enemy
