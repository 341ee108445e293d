/*
 * Names the power-up enums and fields for the data layer and checks that the numbers of a power-up
 * can work. The check looks at targetType and modType first, because they decide which of the
 * parameter blocks matter.
 */
#include "game/data/gear/PowerUpData.h"

#include "engine/data/Fields.h"
#include "engine/render/Picture.h"
#include "game/data/RecordCheck.h"

namespace GVLEngine::Data {

ENUM(PowerUpTargetType, TEAM, HERO, HEROES_IN_RANGE, ENEMIES_IN_RANGE, UNIQUE_AT_POSITION, MANAGEMENT)
ENUM(PowerUpModType, RELOAD_TO_PERCENTAGE_OF_MAX, SINGLE_INCREMENT, MULTIPLICATION)
ENUM(PowerUpControlType, TAP_ON_THUMB, SELECT_AND_TAP_TO_POSITION)

FIELDS(UniquePowerUpParameters, hitEffectGO, damageAreaGO, actionEffectGO, impactDamageType, impactDamageValue,
       actionDamageType, actionDamageValue, hasRadar, healValue, stunValue, speedMul, aoe, effectDuration,
       postAttackDamageType, postAttack, postAttackReloadTime, postAttackDuration)
FIELDS(ManagementPowerUpParameters, extraSpirit)
FIELDS(PowerUpData, id, name, description, duration, targetType, modType, controlType, heroModParams,
       heroBaseWeaponModParams, heroSpecial1WeaponModParams, heroSpecial2WeaponModParams, enemyModParams,
       uniquePowerUpParams, managementPowerUpParams, cost, ingameThumbPrefab, storeCardPrefab, detailWindowThumb,
       detailWindowPresentation, pic, deployableObjectHologram, deployableObjectPrefab, flyingDeployableIconPrefab)
FIELDS(PowerUpListData, powerUpList)

// The battle takes an effect back by the opposite calculation, so none of its factors may be 0.
static const RecordCheck<PowerUpData> effectsEnd([](const PowerUpData& powerUp, const RecordProblems& problems) {
    // Such a power-up goes on to the next test and leaves there, since its target is not TEAM.
    if (powerUp.targetType == PowerUpTargetType::MANAGEMENT)
        problems.Unless(powerUp.managementPowerUpParams.extraSpirit > 0, "managementPowerUpParams.extraSpirit",
                        "must be above 0");
    // Other combinations may keep 0 in these fields, for instance where the power-up does not use
    // them.
    if (powerUp.targetType != PowerUpTargetType::TEAM || powerUp.modType != PowerUpModType::MULTIPLICATION) return;
    // A factor of 0.5 turns 10 into 5, and dividing by 0.5 brings back 10. A factor of 0 leaves 0,
    // from which 10 cannot be regained. A field that should change nothing therefore needs 1, not
    // 0.
    const std::pair<const char*, float> factors[] = {
        {"heroModParams.damageReductionMultiplier", powerUp.heroModParams.damageReductionMultiplier},
        {"heroBaseWeaponModParams.coolDown", powerUp.heroBaseWeaponModParams.coolDown},
        {"heroBaseWeaponModParams.temporaryDamageUpMultiplier",
         powerUp.heroBaseWeaponModParams.temporaryDamageUpMultiplier},
        {"heroSpecial1WeaponModParams.coolDown", powerUp.heroSpecial1WeaponModParams.coolDown},
        {"heroSpecial2WeaponModParams.coolDown", powerUp.heroSpecial2WeaponModParams.coolDown}};
    // Each factor is tested under its own field name, so one record can fail in several places.
    for (const auto& [field, factor] : factors) problems.Unless(factor > 0, field, "must be above 0");
});

}  // namespace GVLEngine::Data
