#pragma once
#include "game/data/Common.h"
#include "game/data/units/DamageType.h"

namespace GVLEngine::Data {

struct UpgradeItemMetaData;

// The six slots of a hero.
enum class UpgradeItemType { Hygienic, Food, Light_Weapon, Heavy_Weapon, Shield, Relic };
inline constexpr int itemTypeCount = 6;
enum class UpgradeItemRarity { COMMON, UNCOMMON, RARE, EPIC, LEGENDARY };
// Each belongs to one rarity; see UpgradeItemMetaListData.
enum class UpgradeItemSynergyType {
    Rookie, Survivor, Urban, Artist, Ranger, Gambler, Boss, Military, Firefighter, Pyromaniac, Shockwave,
    Street_Fighter, Biohazard_Chemist, Cool_Guy,
};
inline constexpr int synergyTypeCount = 14;

// What an item changes in its hero's stats; 0: nothing. Those called "flat" add whole points, the others are
// fractions. UpgradeItemModifier.h has them as a table.
struct UpgradeItemModifiers {
    float flatHpMod = 0, percentageHpMod = 0;
    float percentageCooldownMod = 0;
    float percentageHitDmgMod = 0, percentageBulletDmgMod = 0, percentageFireDmgMod = 0, percentageExplosionDmgMod = 0,
          percentagePoisonDmgMod = 0, percentageColdDmgMod = 0, percentageElectricDmgMod = 0;
    float flatHitDmgMod = 0, flatBulletDmgMod = 0, flatFireDmgMod = 0, flatExplosionDmgMod = 0, flatPoisonDmgMod = 0,
          flatColdDmgMod = 0, flatElectricDmgMod = 0;
    float percentageCritChanceMod = 0, percentageCritDmgMod = 0;
    float hitResistMod = 0, bulletResistMod = 0, fireResistMod = 0, explosionResistMod = 0, poisonResistMod = 0,
          electricResistMod = 0, coldResistMod = 0;

    static const DamageFields<UpgradeItemModifiers> flatDamageMods, percentageDamageMods, resistMods;
    DESCRIBED
};

struct UpgradeItemChangeables {
    std::string ownerHeroName;  // "": nobody wears it
    int lvlCurrent = 1;         // from 0; shown plus 1
    bool isNew = true;
    int currentPoints = 0;  // towards the next level
    bool isMarked = false;
    DESCRIBED
};

// One piece of equipment.
struct UpgradeItem : UpgradeItemModifiers {
    std::string UID;
    UpgradeItemSynergyType synergyType{};
    UpgradeItemType itemType{};
    int tier = 1;  // 1 to 5: its rarity plus 1
    UpgradeItemChangeables changeables;

    Shared<UpgradeItemMetaData> GetUpgradeItemMetaData() const;  // empty when the catalogue lacks the kind
    float GetScore() const;
    float GetTotalValue() const;
    float GetRecycleScore() const;
    int GetSellPrice() const;
    int GetCost() const;
    int GetRerollValue() const;
    int GetRerollPrice() const;  // of one modifier, or of all
    int GetRecycleCost() const;
    int GetUpgradePoint() const;
    int GetMaxLvl() const;  // as shown
    DESCRIBED
};

}  // namespace GVLEngine::Data
