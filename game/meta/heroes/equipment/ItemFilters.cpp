/*
 * Decides which items pass the three inventory filters, and words the drop-downs and the message
 * for an empty result. A filter's value is its place in the drop-down and the index of its text;
 * for types and collections it is also the item's own value plus one, because of `All`. So the
 * enums, the table and the names must keep the same order.
 */
#include "game/meta/heroes/equipment/ItemFilters.h"

#include "game/data/items/UpgradeItemModifier.h"
#include "game/meta/heroes/equipment/ItemTexts.h"

namespace GVLEngine::LocationStage::Heroes {

namespace {

using Mods = Data::UpgradeItemModifiers;

// The value of an UpgradeItemSearchFilterParameter picks the row: HpPercentage is 2, and row 2 is
// "Hp %". A row added out of step makes the later filters test the wrong modifier.
constexpr struct {
    const char* option;
    float Mods::*modifier;
} parameters[] = {
    {"All", nullptr},
    {"Hp", &Mods::flatHpMod},
    {"Hp %", &Mods::percentageHpMod},
    {"Cooldown %", &Mods::percentageCooldownMod},
    {"Hit damage %", &Mods::percentageHitDmgMod},
    {"Bullet damage %", &Mods::percentageBulletDmgMod},
    {"Fire damage %", &Mods::percentageFireDmgMod},
    {"Explosion damage %", &Mods::percentageExplosionDmgMod},
    {"Poison damage %", &Mods::percentagePoisonDmgMod},
    {"Cold damage %", &Mods::percentageColdDmgMod},
    {"Electric damage %", &Mods::percentageElectricDmgMod},
    {"Hit damage", &Mods::flatHitDmgMod},
    {"Bullet damage", &Mods::flatBulletDmgMod},
    {"Fire damage", &Mods::flatFireDmgMod},
    {"Explosion damage", &Mods::flatExplosionDmgMod},
    {"Poison damage", &Mods::flatPoisonDmgMod},
    {"Cold damage", &Mods::flatColdDmgMod},
    {"Electric damage", &Mods::flatElectricDmgMod},
    {"Hit resistance", &Mods::hitResistMod},
    {"Bullet resistance", &Mods::bulletResistMod},
    {"Fire resistance", &Mods::fireResistMod},
    {"Explosion resistance", &Mods::explosionResistMod},
    {"Poison resistance", &Mods::poisonResistMod},
    {"Cold resistance", &Mods::coldResistMod},
    {"Electric resistance", &Mods::electricResistMod},
    {"Critical damage %", &Mods::percentageCritDmgMod},
    {"Critical chance %", &Mods::percentageCritChanceMod},
};

constexpr int IndexOf(auto value) { return static_cast<int>(value); }

template <class Kind>
std::vector<std::string> AllAndEach(int count) {
    // The leading "All" moves each kind up by one, which Keeps takes off again.
    std::vector<std::string> options{"All"};
    for (int kind = 0; kind < count; ++kind) options.push_back(NameOf(static_cast<Kind>(kind)));
    return options;
}

std::string MessageNameOf(UpgradeItemSearchFilterParameter parameter) {
    std::string name = parameters[IndexOf(parameter)].option;
    if (name.ends_with('%')) name.replace(name.size() - 1, 1, "(%)");
    return name;
}

}  // namespace

bool ItemFilters::Keeps(const Data::UpgradeItem& item) const {
    const auto modifier = parameters[IndexOf(parameter)].modifier;
    // Food is 2 as a filter and 1 as an item type, hence the - 1. The modifier of `All` is null
    // and must be tested before the item is read through it. A modifier of 0 counts as not there.
    return (IndexOf(type) == 0 || IndexOf(type) - 1 == IndexOf(item.itemType)) && (!modifier || item.*modifier > 0) &&
           (IndexOf(collection) == 0 || IndexOf(collection) - 1 == IndexOf(item.synergyType));
}

std::string ItemFilters::NothingFoundMessage() const {
    std::string which;
    if (IndexOf(parameter) > 0) which += " with " + MessageNameOf(parameter) + " modifier";
    if (IndexOf(collection) > 0) which += " from the " + CollectionOptions()[IndexOf(collection)] + " collection";
    // Food alone gives "You don't have Food type upgrade items!". Hp % with Rookie gives "You
    // don't have any upgrade items with Hp (%) modifier from the Rookie collection!".
    std::string kind = IndexOf(type) == 0 ? "any" : TypeOptions()[IndexOf(type)];
    if (IndexOf(type) > 0 && which.empty()) kind += " type";
    return "You don't have " + kind + " upgrade items" + which + "!";
}

std::vector<std::string> ItemFilters::TypeOptions() { return AllAndEach<Data::UpgradeItemType>(Data::itemTypeCount); }

std::vector<std::string> ItemFilters::ParameterOptions() {
    std::vector<std::string> options;
    for (const auto& row : parameters) options.push_back(row.option);
    return options;
}

std::vector<std::string> ItemFilters::CollectionOptions() {
    return AllAndEach<Data::UpgradeItemSynergyType>(Data::synergyTypeCount);
}

}  // namespace GVLEngine::LocationStage::Heroes
