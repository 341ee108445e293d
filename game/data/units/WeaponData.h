#pragma once
#include "game/data/Common.h"
#include "game/data/LevelTable.h"
#include "game/data/items/ItemList.h"
#include "game/data/units/DamageType.h"

namespace GVLEngine::Entity::Hero::Weapon {

enum class WeaponDefinition { BASE, SPECIAL1, SPECIAL2 };

}  // namespace GVLEngine::Entity::Hero::Weapon

namespace GVLEngine::Data {

struct HeroData;
struct WeaponData;

enum class WeaponType { MELEE, RANGED };
enum class RangeType { PROJECTILE, SECTOR };
enum class ProjectileType { LINEAR, ARCING };
enum class ImpactType {
    SINGLE_DAMAGE, AREA_DAMAGE, SINGLE_SHIELD, AREA_SHIELD, SINGLE_HEAL, AREA_HEAL, SINGLE_STUN, AREA_STUN,
    SINGLE_POISON_RESIST, AREA_POISON_RESIST, AREA_DAMAGE_MULTIPLIER, AREA_MECHANIC_MULTIPLIER,
};

// A weapon's values for one level; also what a power-up changes in them. Ranges are in pixels, 76.8 to a world unit.
struct WeaponParameter {
    int lvl = 0;
    int range = 0;
    float coolDown = 0;
    DamageType damageType{};
    int damageValue = 0;
    int healValue = 0;
    int stunValue = 0;           // seconds
    int amountOfCollisions = 0;  // objects one bullet may hit; 0 counts as 1
    float critChance = 0;
    float critDamageModifier = 0;
    float missChance = 0;
    float temporaryShieldDuration = 0;
    float temporaryPoisonResistDuration = 0;
    float temporaryDamageUpDuration = 0, temporaryDamageUpMultiplier = 0;
    float temporaryMechanicSupportDuration = 0, temporaryMechanicSupportMultiplier = 0;
    int aoe = 0;
    DamageType postAttackDamageType{};
    int postAttack = 0;  // damage of each tick of the after-effect
    float postAttackReloadTime = 0;
    float postAttackDuration = 0;
    float sectorDegree = 0;  // the full opening
    bool hasShotDuration = false;
    float firedBullets = 0;
    float eDPS = 0;
    int upgradeCost = 0;

    // ---- this row with the equipment of a hero
    int GetDamageWithUpgradeItemBonus(const ItemList& upgradeItems) const;
    int GetPostDamageWithUpgradeItemBonus(const ItemList& upgradeItems) const;
    float GetCooldownWithUpgradeItemBonus(const ItemList& upgradeItems) const;
    float GetMissChanceWithUpgradeItemBonus(const ItemList& upgradeItems) const;
    float GetCriticalChanceWithUpgradeItemBonus(const ItemList& upgradeItems) const;
    float GetCriticalDamageWithUpgradeItemBonus(const ItemList& upgradeItems) const;
    float CalculateParameterValueWithUpgradeItemBonus(float currentValue, float bonusFlatValue,
                                                      float bonusPercentageValue) const;
    // ---- the same for an assumed full set; `synergyType` is the number of an UpgradeItemSynergyType
    int GetDamageWithSynergyAndGivenItemLvl(int synergyType, int lvl) const;
    int GetPostDamageWithSynergyAndGivenItemLvl(int synergyType, int lvl) const;
    float GetMissChanceWithSynergyAndGivenItemLvl(int synergyType, int lvl) const;
    float GetCriticalChanceWithSynergyAndGivenItemLvl(int synergyType, int lvl) const;
    float GetCriticalDamageWithSynergyAndGivenItemLvl(int synergyType, int lvl) const;
    float GetCooldownWithSynergyAndGivenItemLvl(int synergyType, int lvl) const;

    // Takes from the row what equipment can change, and adds the equipment. All other fields stay.
    void SetWithUpgradeItems(const WeaponParameter& row, const ItemList& upgradeItems);
    void ResetWeaponParameters(Ref<HeroData> heroData, Ref<WeaponData> weaponData, int currentLvl);  // from 0
    // For the `lastParameter` of one of the hero's three weapons.
    void Reset(Ref<HeroData> heroData);
    DESCRIBED
};

struct WeaponData : Record {
    std::string name;
    std::string skillNameText, skillMainText, skillWarriorText, skillMasterText;
    Entity::Hero::Weapon::WeaponDefinition weapon{};
    WeaponType weaponType{};
    RangeType rangeType{};
    ProjectileType projectileType{};
    bool hasTargetTool = true;
    Ref<SceneObject> targetingTool;
    Ref<SceneObject> meleePrefab, shooterPrefab;
    Ref<SceneObject> bulletPrefab;  // its tag names the pool
    Ref<SceneObject> effectPrefab, hitEffectPrefab;
    ImpactType impactType{};
    bool iceBreaker = false;
    bool hasPostAttackEffect = false;
    Ref<Sound> targetSound, shotSound, shotTailSound, impactOnEnemySound, impactOnCarSound, impactOnBrickSound,
        impactHitSound, impactExplosionHitSound, missedShotSound, emptyMagazineSound;
    LevelTable<WeaponParameter> parameters;
    WeaponParameter lastParameter;  // run-time copy: the current row with equipment
    bool isStartAttackMethodOnFrame = false;
    DESCRIBED
};

}  // namespace GVLEngine::Data
