#include "game/battle/units/zombies/EnemyStaminaController.h"

#include "engine/audio/Sound.h"
#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Enemy {

DERIVED_FIELDS(EnemyBarController, BarControllerBase, takeDamageSound)
DERIVED_FIELDS(EnemyStaminaController, EnemyBarController)

void EnemyStaminaController::Init() {}
void EnemyStaminaController::Refresh() {}
bool EnemyStaminaController::TakeDamage(float, DamageType, Ref<HeroData>, Ref<WeaponData>) { return false; }

}  // namespace GVLEngine::Entity::Enemy
