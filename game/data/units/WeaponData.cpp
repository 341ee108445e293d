/*
 * Lists the enum names and fields of weapons for the engine's data description, with no logic of
 * its own. WeaponParameter is described once and serves both the level rows in `parameters` and
 * the run-time copy in `lastParameter`.
 */
#include "game/data/units/WeaponData.h"

#include "engine/audio/Sound.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Data {

// The names stand in the same order as in the enum declarations, whose values count up from 0. A
// value inserted in the middle there shifts the numbers of those after it, so both places have to
// change together.
ENUM(Entity::Hero::Weapon::WeaponDefinition, BASE, SPECIAL1, SPECIAL2)
ENUM(WeaponType, MELEE, RANGED)
ENUM(RangeType, PROJECTILE, SECTOR)
ENUM(ProjectileType, LINEAR, ARCING)
ENUM(ImpactType, SINGLE_DAMAGE, AREA_DAMAGE, SINGLE_SHIELD, AREA_SHIELD, SINGLE_HEAL, AREA_HEAL, SINGLE_STUN, AREA_STUN,
     SINGLE_POISON_RESIST, AREA_POISON_RESIST, AREA_DAMAGE_MULTIPLIER, AREA_MECHANIC_MULTIPLIER)

FIELDS(WeaponParameter, lvl, range, coolDown, damageType, damageValue, healValue, stunValue, amountOfCollisions,
       critChance, critDamageModifier, missChance, temporaryShieldDuration, temporaryPoisonResistDuration,
       temporaryDamageUpDuration, temporaryDamageUpMultiplier, temporaryMechanicSupportDuration,
       temporaryMechanicSupportMultiplier, aoe, postAttackDamageType, postAttack, postAttackReloadTime,
       postAttackDuration, sectorDegree, hasShotDuration, firedBullets, eDPS, upgradeCost)
FIELDS(WeaponData, name, skillNameText, skillMainText, skillWarriorText, skillMasterText, weapon, weaponType, rangeType,
       projectileType, hasTargetTool, targetingTool, meleePrefab, shooterPrefab, bulletPrefab, effectPrefab,
       hitEffectPrefab, impactType, iceBreaker, hasPostAttackEffect, targetSound, shotSound, shotTailSound,
       impactOnEnemySound, impactOnCarSound, impactOnBrickSound, impactHitSound, impactExplosionHitSound,
       missedShotSound, emptyMagazineSound, parameters, lastParameter, isStartAttackMethodOnFrame)

}  // namespace GVLEngine::Data
