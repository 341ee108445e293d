#include "game/battle/units/zombies/EnemyAnimationEventHandler.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Enemy {

FIELDS(EnemyAnimationEventHandler)
EVENTS(EnemyAnimationEventHandler, DoDamage, TransformIntoEnemy)

void EnemyAnimationEventHandler::OnFirstFrame() {}
void EnemyAnimationEventHandler::DoDamage() {}
void EnemyAnimationEventHandler::TransformIntoEnemy() {}

}  // namespace GVLEngine::Entity::Enemy
