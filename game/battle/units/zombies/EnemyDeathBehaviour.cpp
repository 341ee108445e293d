#include "game/battle/units/zombies/EnemyDeathBehaviour.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Enemy {

ENUM(EnemyDeathType, SIMPLE, BOOMER, AOE_BURN)
FIELDS(EnemyDeathBehaviour, deathAnimationPrefab, bloodSplatterPrefab, enemyDeathType, boomerFlashPrefab,
       burnAreaPrefab)

void EnemyDeathBehaviour::OnFirstFrame() {}
void EnemyDeathBehaviour::Die(Ref<HeroData>, Ref<WeaponData>) {}

}  // namespace GVLEngine::Entity::Enemy
