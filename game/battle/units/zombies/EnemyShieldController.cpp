#include "game/battle/units/zombies/EnemyShieldController.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Enemy {

DERIVED_FIELDS(EnemyShieldController, EnemyBarController)

void EnemyShieldController::Init() {}
void EnemyShieldController::Refresh() {}

}  // namespace GVLEngine::Entity::Enemy
