/*
 * Describes the power-up records: what a power-up acts on, how it changes values and how the
 * player uses it. One PowerUpData carries a separate set of parameters for heroes, their three
 * weapons, enemies, unique effects and management, next to its cost and pictures.
 */
#include "game/data/PowerUpData.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"
#include "engine/render/Picture.h"

namespace GVLEngine::Data {

// PowerUpData picks one value from each of these three enums, in its fields targetType, modType
// and controlType.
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

}  // namespace GVLEngine::Data
