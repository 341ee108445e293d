#include "game/battle/objects/hazards/ImpactBurnAreaBehaviour.h"

#include "engine/data/Fields.h"
#include "game/data/gear/PowerUpData.h"
#include "game/data/units/EnemyData.h"
#include "game/data/units/WeaponData.h"

namespace GVLEngine {

FIELDS(ImpactBurnAreaBehaviour)

void ImpactBurnAreaBehaviour::SetParameters(Ref<Data::EnemyData> enemyData) {
    effectDuration = postDamageDuration = enemyData->afterDeathEffectDuration;
    damageType = enemyData->afterDeathDamageType;
    damage = static_cast<float>(enemyData->afterDeathDamageValue);
    damageTime = enemyData->afterDeathAttackDelay;
}

void ImpactBurnAreaBehaviour::SetParameters(Ref<Data::WeaponData> weaponData, int level) {
    const Data::WeaponParameter& row = weaponData->parameters.At(level);
    effectDuration = postDamageDuration = row.postAttackDuration;
    damageType = row.postAttackDamageType;
    damage = static_cast<float>(weaponData->lastParameter.postAttack);
    damageTime = row.postAttackReloadTime;
}

void ImpactBurnAreaBehaviour::SetParameters(const Data::UniquePowerUpParameters& powerUp) {
    effectDuration = powerUp.effectDuration;
    postDamageDuration = powerUp.postAttackDuration;
    damageType = powerUp.postAttackDamageType;
    damage = static_cast<float>(powerUp.postAttack);
    damageTime = powerUp.postAttackReloadTime;
}

}  // namespace GVLEngine
