/*
 * Computes an item's score, value, prices and level limits from its modifiers, tier and level,
 * storing none of them. The score and the total value walk the table upgradeItemModifiers, so a
 * field without a row there would count for nothing. The sell price and the recycle cost build on
 * the score, and the cost on the sell price.
 */
#include "game/data/items/UpgradeItem.h"

#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/Find.h"
#include "game/data/items/UpgradeItemMetaListData.h"
#include "game/data/items/UpgradeItemModifier.h"

#include <cmath>

namespace GVLEngine::Data {

ENUM(UpgradeItemType, Hygienic, Food, Light_Weapon, Heavy_Weapon, Shield, Relic)
ENUM(UpgradeItemRarity, COMMON, UNCOMMON, RARE, EPIC, LEGENDARY)
ENUM(UpgradeItemSynergyType, Rookie, Survivor, Urban, Artist, Ranger, Gambler, Boss, Military, Firefighter, Pyromaniac,
     Shockwave, Street_Fighter, Biohazard_Chemist, Cool_Guy)

FIELDS(UpgradeItemModifiers, flatHpMod, percentageHpMod, percentageCooldownMod, percentageHitDmgMod,
       percentageBulletDmgMod, percentageFireDmgMod, percentageExplosionDmgMod, percentagePoisonDmgMod,
       percentageColdDmgMod, percentageElectricDmgMod, flatHitDmgMod, flatBulletDmgMod, flatFireDmgMod,
       flatExplosionDmgMod, flatPoisonDmgMod, flatColdDmgMod, flatElectricDmgMod, percentageCritChanceMod,
       percentageCritDmgMod, hitResistMod, bulletResistMod, fireResistMod, explosionResistMod, poisonResistMod,
       electricResistMod, coldResistMod)
FIELDS(UpgradeItemChangeables, ownerHeroName, lvlCurrent, isNew, currentPoints, isMarked)
DERIVED_FIELDS(UpgradeItem, UpgradeItemModifiers, UID, synergyType, itemType, tier, changeables)

namespace {

// Without the plus 1, an item stored at level 0 would have prices of 0.
int ShownLvl(const UpgradeItem& item) { return item.changeables.lvlCurrent + 1; }
bool HasKnownTier(const UpgradeItem& item) { return item.tier >= 1 && item.tier <= 5; }
int Round(float value) { return static_cast<int>(std::lrint(value)); }  // halves to the even neighbour

}  // namespace

// All three tables list the damage types in one order, which isn't that of the struct's fields.
// The entries share a type, so the compiler would accept a swap.
const DamageFields<UpgradeItemModifiers> UpgradeItemModifiers::flatDamageMods = {
    {&UpgradeItemModifiers::flatBulletDmgMod, &UpgradeItemModifiers::flatHitDmgMod,
     &UpgradeItemModifiers::flatExplosionDmgMod, &UpgradeItemModifiers::flatFireDmgMod,
     &UpgradeItemModifiers::flatElectricDmgMod, &UpgradeItemModifiers::flatColdDmgMod,
     &UpgradeItemModifiers::flatPoisonDmgMod}};
const DamageFields<UpgradeItemModifiers> UpgradeItemModifiers::percentageDamageMods = {
    {&UpgradeItemModifiers::percentageBulletDmgMod, &UpgradeItemModifiers::percentageHitDmgMod,
     &UpgradeItemModifiers::percentageExplosionDmgMod, &UpgradeItemModifiers::percentageFireDmgMod,
     &UpgradeItemModifiers::percentageElectricDmgMod, &UpgradeItemModifiers::percentageColdDmgMod,
     &UpgradeItemModifiers::percentagePoisonDmgMod}};
const DamageFields<UpgradeItemModifiers> UpgradeItemModifiers::resistMods = {
    {&UpgradeItemModifiers::bulletResistMod, &UpgradeItemModifiers::hitResistMod,
     &UpgradeItemModifiers::explosionResistMod, &UpgradeItemModifiers::fireResistMod,
     &UpgradeItemModifiers::electricResistMod, &UpgradeItemModifiers::coldResistMod,
     &UpgradeItemModifiers::poisonResistMod}};

Shared<UpgradeItemMetaData> UpgradeItem::GetUpgradeItemMetaData() const {
    return FindFirst(DataManager::SharedInstance->UpgradeItemMetaListData()->upgradeItemMetaDataList,
                     [&](const auto& kind) { return kind.synergyType == synergyType && kind.type == itemType; });
}

// A modifier of 0 gives the factor 1, so an item without any scores 1. With 127 flat health alone
// the score is the seventh root of 128, which is 2.
float UpgradeItem::GetScore() const {
    float product = 1;
    for (const UpgradeItemModifier& modifier : upgradeItemModifiers) product *= 1 + this->*modifier.field;
    return std::pow(product, 1 / 7.0f);
}

// Synergy types count by their place in the enum, so another order there would change values. An
// Urban item, place 2, stored at level 0 with 12 flat and 0.05 resist gives 0.5 + 12 + 0 + 40 + 5
// = 57.5.
float UpgradeItem::GetTotalValue() const {
    float flats = 0, resists = 0, others = 0;
    for (const UpgradeItemModifier& modifier : upgradeItemModifiers) {
        float& sum = modifier.IsFlat() ? flats : modifier.group == ModifierGroup::RESIST ? resists : others;
        sum += this->*modifier.field;
    }
    return 10 * resists + flats + 10 * others + 20 * static_cast<int>(synergyType) + 5 * ShownLvl(*this);
}

float UpgradeItem::GetRecycleScore() const { return GetTotalValue() * ShownLvl(*this); }
// A score of 2 at tier 3 and stored level 1 gives 2 * (3 * 2) * 2 = 24; GetRecycleCost gives 60
// for the same item.
int UpgradeItem::GetSellPrice() const { return Round(GetScore() * (tier * ShownLvl(*this)) * 2); }
// Halves the rounded price and rounds again: 25 gives 12, 27 gives 14.
int UpgradeItem::GetCost() const { return Round(0.5f * GetSellPrice()); }
int UpgradeItem::GetRerollValue() const { return ShownLvl(*this); }
int UpgradeItem::GetRerollPrice() const { return 6 * ShownLvl(*this); }
int UpgradeItem::GetRecycleCost() const { return Round(GetScore() * (tier * ShownLvl(*this)) * 5); }

int UpgradeItem::GetUpgradePoint() const {
    constexpr int stepsAndStarts[][2] = {{4, 9}, {5, 17}, {6, 28}, {7, 39}, {8, 47}};
    // Keeps the index tier - 1 within the table.
    if (!HasKnownTier(*this)) return 0;
    const auto [step, start] = stepsAndStarts[tier - 1];
    // Tier 3 at stored level 2 gives 2 * 3 * 6 + 28 = 64; at level 0 only the start remains.
    return changeables.lvlCurrent * ShownLvl(*this) * step + start;
}

// From 3 at tier 1 up to 15 at tier 5; 0 for a tier outside that range.
int UpgradeItem::GetMaxLvl() const { return HasKnownTier(*this) ? 3 * tier : 0; }

}  // namespace GVLEngine::Data
