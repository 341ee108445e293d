#pragma once
#include "game/data/Common.h"
#include "game/data/LevelTable.h"
#include "game/data/items/ItemList.h"
#include "game/data/units/DamageType.h"

namespace GVLEngine::Data {

struct HeroData;
struct WeaponData;

enum class HeroType { RANGED, MEELE, MECHANIC, SUPPORT };

// A hero's stats for one level; also what a power-up changes in them. Ranges are in pixels, 76.8 to a world unit.
struct CharacterParameter {
    float stamina = 0;
    int chaseRange = 0;
    float damageReductionMultiplier = 0;
    float bulletResist = 0, hitResist = 0, explosionResist = 0, fireResist = 0, electricResist = 0, coldResist = 0,
          poisonResist = 0;  // 0 to 1
    static const DamageFields<CharacterParameter> resists;

    // ---- this row with the equipment of a hero
    float GetStaminaWithUpgradeItemBonus(const ItemList& upgradeItems) const;
    float GetResistWithUpgradeItemBonus(DamageType type, const ItemList& upgradeItems) const;
    float GetBulletResistWithUpgradeItemBonus(const ItemList& upgradeItems) const;
    float GetHitResistWithUpgradeItemBonus(const ItemList& upgradeItems) const;
    float GetExplosionResistWithUpgradeItemBonus(const ItemList& upgradeItems) const;
    float GetFireResistWithUpgradeItemBonus(const ItemList& upgradeItems) const;
    float GetElectricResistWithUpgradeItemBonus(const ItemList& upgradeItems) const;
    float GetColdResistWithUpgradeItemBonus(const ItemList& upgradeItems) const;
    float GetPoisonResistWithUpgradeItemBonus(const ItemList& upgradeItems) const;
    float CalculateParameterValueWithUpgradeItemBonus(float currentValue, float bonusFlatValue,
                                                      float bonusPercentageValue) const;
    // ---- the same for an assumed full set; `synergyType` is the number of an UpgradeItemSynergyType
    float GetStaminaWithSynergyAndGivenItemLvl(int synergyType, int lvl) const;

    // Makes this the effective row: stamina and resistances with equipment. The other fields stay.
    void SetWithUpgradeItems(const CharacterParameter& row, const ItemList& upgradeItems);
    void ResetCharacterParameters(Ref<HeroData> heroData, int currentLvl);  // `currentLvl` counts from 0
    void Reset(Ref<HeroData> heroData);
    DESCRIBED
};

// `name` is the hero's key everywhere: in the roster, the team, stored documents and as the owner of equipment.
struct HeroData : Record {
    std::string name;
    HeroType heroType{};
    Ref<SceneObject> memberSelectionButton;
    Ref<Picture> heroUIThumbOffSprite, heroUIThumbOnSprite, heroUISpecial1DisabledSprite, heroUISpecial2DisabledSprite,
        cancelUsObjectBtn, markerPortrait;
    Ref<Sound> chooseCharacterSound, moveToPositionSound, moveToActionSound, reachPositionSound, panicSound, deathSound,
        healSound, special1Sound, special2Sound, surpriseSound, collectPartsSound, completeTaskSound, repairBusSound,
        completeRepairBusSound, footStepSound, takeDamageSound, music;
    LevelTable<CharacterParameter> characterParameters;  // by the level of the base weapon
    CharacterParameter lastCharacterParameter;           // run-time copy: the current row with equipment
    LevelTable<int> xpLevelTable;                        // the total experience at which each hero level begins
    float speed = 0;                                     // world units per second
    Ref<WeaponData> baseWeapon, special1Weapon, special2Weapon;
    Ref<SceneObject> rewardPanel;
    Ref<Picture> managerIconSpecial1Off, managerIconSpecial1On, managerIconSpecial2Off, managerIconSpecial2On;
    Ref<Record> perkData;  // the earlier game flow's
    std::string enduranceSkillNameText, enduranceSkillMainText, enduranceSkillWarriorText, enduranceSkillMasterText;

    ItemList GetUpgradeItems() const;  // what the hero wears, in inventory order
    // ---- what a full set gives the hero; 0 without one
    int GetActionPointWithUpgradeItemBonus() const;
    float GetCashRewardBonusFlatWithUpgradeItemBonus() const;
    float GetCashRewardBonusPercentWithUpgradeItemBonus() const;
    float GetSpiritBonusWithUpgradeItemBonus() const;
    DESCRIBED
};

}  // namespace GVLEngine::Data
