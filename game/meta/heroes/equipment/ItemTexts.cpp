/*
 * Turns item enums into display names, and picks and orders the modifiers to show for an item.
 * Names are looked up by enum value, so each table must follow its enum's order, and a value past
 * the end throws.
 */
#include "game/meta/heroes/equipment/ItemTexts.h"

#include <algorithm>

namespace GVLEngine::LocationStage::Heroes {

using namespace Data;

std::string NameOf(UpgradeItemSynergyType collection) {
    // A list shorter than synergyTypeCount still compiles and leaves null at its end, so a new
    // collection needs its name here.
    constexpr std::array<const char*, synergyTypeCount> names = {
        "Rookie",   "Survivor",    "Urban",      "Artist",    "Ranger",         "Gambler",    "Boss",
        "Military", "Firefighter", "Pyromaniac", "Shockwave", "Street Fighter", "Biochemist", "Cool Guy"};
    return names.at(static_cast<std::size_t>(collection));
}

std::string NameOf(UpgradeItemRarity rarity) {
    return std::array{"COMMON", "UNCOMMON", "RARE", "EPIC", "LEGENDARY"}.at(static_cast<std::size_t>(rarity));
}

std::string NameOf(UpgradeItemType type) {
    constexpr std::array names = {"Hygienic", "Food", "Light Weapon", "Heavy Weapon", "Shield", "Relic"};
    return names.at(static_cast<std::size_t>(type));
}

std::vector<const UpgradeItemModifier*> ListedModifiers(const UpgradeItem& item) {
    using enum ModifierGroup;
    std::vector<const UpgradeItemModifier*> listed;
    // Numbers within a group run from 1 until FindModifier has no more. Modifiers at 0 are left
    // out.
    for (const ModifierGroup group :
         {FLAT_HP, PERCENTAGE_HP, COOLDOWN, FLAT_DAMAGE, PERCENTAGE_DAMAGE, RESIST, CRIT_CHANCE, CRIT_DAMAGE})
        for (int number = 1; const UpgradeItemModifier* modifier = FindModifier(group, number); ++number)
            if (item.*modifier->field > 0) listed.push_back(modifier);
    // Stable, so the order above holds within both parts: A, B, C with C as a main one becomes C,
    // A, B.
    std::ranges::stable_partition(listed, [&](const UpgradeItemModifier* it) { return it->mainOf == item.itemType; });
    return listed;
}

}  // namespace GVLEngine::LocationStage::Heroes
