#pragma once
#include "game/Common.h"

namespace GVLEngine::Data {
struct UpgradeItem;
}

namespace GVLEngine::LocationStage::Heroes {

// After `All`, in the order of the item types.
enum class UpgradeItemSearchFilterType { All, Hygienic, Food, LightWeapon, HeavyWeapon, Shield, Relic };

enum class UpgradeItemSearchFilterParameter {
    All, Hp, HpPercentage, CooldownPercentage,
    HitDmgPercentage, BulletDmgPercentage, FireDmgPercentage, ExplosionDmgPercentage, PoisonDmgPercentage,
    ColdDmgPercentage, ElectricDmgPercentage,
    HitDmgFlat, BulletDmgFlat, FireDmgFlat, ExplosionDmgFlat, PoisonDmgFlat, ColdDmgFlat, ElectricDmgFlat,
    HitResist, BulletResist, FireResist, ExplosionResist, PoisonResist, ColdResist, ElectricResist,
    CriticalDmg, CriticalChance,
};

// After `All`, in the order of the synergy types.
enum class UpgradeItemSearchFilterCollection {
    All, Rookie, Survivor, Urban, Artist, Ranger, Gambler, Boss, Military, Firefighter, Pyromaniac, Shockwave,
    Street_Fighter, Biohazard_Chemist, Cool_Guy,
};

// What the inventory lists: the items that pass all three.
struct ItemFilters {
    UpgradeItemSearchFilterType type{};
    UpgradeItemSearchFilterParameter parameter{};
    UpgradeItemSearchFilterCollection collection{};

    bool Keeps(const Data::UpgradeItem& item) const;
    std::string NothingFoundMessage() const;

    // The texts of the drop-downs; the place of each is its value.
    static std::vector<std::string> TypeOptions();
    static std::vector<std::string> ParameterOptions();
    static std::vector<std::string> CollectionOptions();
};

}  // namespace GVLEngine::LocationStage::Heroes
