/*
 * Lists the fields and enum names of zombie kinds for the data system, and builds the two tables
 * that lead from a damage type to the matching resistance, one for armor and one for the body.
 * Through them code can handle the seven resistances in a loop instead of naming each member.
 */
#include "game/data/units/EnemyData.h"

#include "engine/audio/Sound.h"
#include "engine/data/Fields.h"
#include "engine/render/Picture.h"

namespace GVLEngine::Data {

// These names repeat the enumerators in the header, so a value added there belongs here too.
ENUM(ENEMY_TYPE, MELEE, RANGED)
ENUM(ENEMY_ATTACK_TYPE, SINGLE_TARGET, AOE)

FIELDS(EnemyData, enemyType, name, maxStamina, initialStamina, maxArmor, ignoresBarricades, ignoresTurrets,
       ignoresElectricBogeys, ignoresBarrels, hasPreferredHeroType, preferredHeroType, armorBulletResist,
       armorHitResist, armorExplosionResist, armorFireResist, armorElectricResist, armorColdResist, armorPoisonResist,
       damageType, damageValue, bulletResist, hitResist, explosionResist, fireResist, electricResist, coldResist,
       poisonResist, deathDamageType, deathDamageValue, deathDamageArea, enemyAttackType, speed, chaseRange,
       attackDelay, attackRange, kamikazeRange, healUpPerCausedDamageValue, healUpSupport, attackWithDeath,
       attackWithTransformEnemy, transformIntoThisEnemy, afterDeathDamageType, afterDeathDamageValue,
       afterDeathAttackDelay, afterDeathEffectDuration, spiritIncomeValue, eDPS, findATargetSounds, runSound,
       attackSounds, takeDamageSounds, deathSounds, photo, description, faceSprite)
FIELDS(EnemyParameters, maxStamina, initialStamina, damage, boomerDamage, boomerDamageArea, speed, chaseRange,
       attackDelay, attackRange)

const DamageFields<EnemyData> EnemyData::armorResists = {
    {&EnemyData::armorBulletResist, &EnemyData::armorHitResist, &EnemyData::armorExplosionResist,
     &EnemyData::armorFireResist, &EnemyData::armorElectricResist, &EnemyData::armorColdResist,
     &EnemyData::armorPoisonResist}};
// The members stand in the same order as in armorResists. Position tells the damage types apart,
// so swapping two would make one kind of damage meet the resistance of another.
const DamageFields<EnemyData> EnemyData::bodyResists = {
    {&EnemyData::bulletResist, &EnemyData::hitResist, &EnemyData::explosionResist, &EnemyData::fireResist,
     &EnemyData::electricResist, &EnemyData::coldResist, &EnemyData::poisonResist}};

}  // namespace GVLEngine::Data
