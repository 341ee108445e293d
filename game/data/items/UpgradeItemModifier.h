#pragma once
#include "game/data/items/UpgradeItem.h"

#include <array>
#include <string_view>

namespace GVLEngine::Data {

// An item has at most one modifier of each group. The generator draws these numbers.
enum class ModifierGroup {
    FLAT_HP = 1, PERCENTAGE_HP, COOLDOWN, PERCENTAGE_DAMAGE, FLAT_DAMAGE, CRIT_CHANCE, CRIT_DAMAGE, RESIST,
};

// One of the 26 modifiers, as data.
struct UpgradeItemModifier {
    const char* name;  // of the field; texts refer to it
    float UpgradeItemModifiers::*field;
    ModifierGroup group;
    int number;              // in its group, from 1; drawn by the generator
    DamageType damageType;   // ULTIMATE: none
    UpgradeItemType mainOf;  // the type of item whose main modifier it can be
    char sign;
    const char* label;

    // Whole points; else a fraction.
    bool IsFlat() const { return group == ModifierGroup::FLAT_HP || group == ModifierGroup::FLAT_DAMAGE; }
    std::string TextOf(float value) const;  // "12" or "4.5%"
};

// In the order of the fields.
extern const std::array<UpgradeItemModifier, 26> upgradeItemModifiers;

// Null when there is none.
const UpgradeItemModifier* FindModifier(std::string_view name);
const UpgradeItemModifier* FindModifier(ModifierGroup group, int number = 1);

}  // namespace GVLEngine::Data
