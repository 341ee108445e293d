/*
 * Holds the authored stats, sounds and pictures of a zombie kind, and a smaller set of stats for
 * power-ups. Both are plain data in which each number starts at 0 and each flag at false, so a
 * value left out of a record reads as zero or off. The static tables in EnemyData give access to
 * its resistances by damage type.
 */
#pragma once
#include "game/data/Common.h"
#include "game/data/units/DamageType.h"

namespace GVLEngine::Data {

// A scoped enum has a known size even when only declared, so the member below needs no include of
// the hero header.
enum class HeroType;
enum class ENEMY_TYPE { MELEE, RANGED };
enum class ENEMY_ATTACK_TYPE { SINGLE_TARGET, AOE };

// A zombie kind; `name` is its key. Ranges and areas are in pixels, 76.8 to a world unit.
struct EnemyData : Record {
    // Empty braces give the enumerator with value 0, here MELEE; enemyAttackType likewise starts
    // as SINGLE_TARGET.
    ENEMY_TYPE enemyType{};
    std::string name;
    int maxStamina = 0;
    int initialStamina = 0;
    int maxArmor = 0;
    bool ignoresBarricades = false, ignoresTurrets = false, ignoresElectricBogeys = false, ignoresBarrels = false;
    // Needed beside preferredHeroType, whose zero value is RANGED, a real hero type, and so cannot
    // mean "none".
    bool hasPreferredHeroType = false;
    HeroType preferredHeroType{};
    float armorBulletResist = 0, armorHitResist = 0, armorExplosionResist = 0, armorFireResist = 0,
          armorElectricResist = 0, armorColdResist = 0, armorPoisonResist = 0;
    DamageType damageType{};
    int damageValue = 0;
    float bulletResist = 0, hitResist = 0, explosionResist = 0, fireResist = 0, electricResist = 0, coldResist = 0,
          poisonResist = 0;  // exactly 1 also makes immune to that type's after-effect
    DamageType deathDamageType{};
    int deathDamageValue = 0;
    float deathDamageArea = 0;
    ENEMY_ATTACK_TYPE enemyAttackType{};
    float speed = 0;
    int chaseRange = 0;
    float attackDelay = 0;
    int attackRange = 0;
    int kamikazeRange = 0;
    float healUpPerCausedDamageValue = 0;
    float healUpSupport = 0;
    bool attackWithDeath = false;
    bool attackWithTransformEnemy = false;
    Ref<SceneObject> transformIntoThisEnemy;
    DamageType afterDeathDamageType{};
    int afterDeathDamageValue = 0;
    float afterDeathAttackDelay = 0;
    float afterDeathEffectDuration = 0;
    int spiritIncomeValue = 0;
    float eDPS = 0;
    std::vector<Ref<Sound>> findATargetSounds;
    Ref<Sound> runSound;
    std::vector<Ref<Sound>> attackSounds, takeDamageSounds, deathSounds;
    Ref<Picture> photo;
    std::string description;
    Ref<Picture> faceSprite;

    // Shared by all records: they hold pointers to members, not values, and are read together with
    // a particular EnemyData.
    static const DamageFields<EnemyData> armorResists, bodyResists;
    DESCRIBED
};

// What a power-up changes in zombies.
struct EnemyParameters {
    int maxStamina = 0, initialStamina = 0, damage = 0, boomerDamage = 0;
    float boomerDamageArea = 0;
    float speed = 0;
    int chaseRange = 0;
    float attackDelay = 0;
    int attackRange = 0;
    DESCRIBED
};

}  // namespace GVLEngine::Data
