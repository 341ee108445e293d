#include "game/battle/units/zombies/EnemyRadar.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Enemy {

FIELDS(EnemyRadar)

void EnemyRadar::OnFirstFrame() {}

}  // namespace GVLEngine::Entity::Enemy
