#include "game/battle/units/zombies/EnemyTargetChecker.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Enemy {

DERIVED_FIELDS(EnemyTargetChecker, TargetChecker)

void EnemyTargetChecker::OnFirstFrame() {}
void EnemyTargetChecker::CheckTargets() {}

}  // namespace GVLEngine::Entity::Enemy
