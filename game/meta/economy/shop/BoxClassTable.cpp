/*
 * Holds the fixed prices and contents of the box classes and looks them up by class.
 */
#include "game/meta/economy/shop/BoxClassTable.h"

#include "game/meta/wallet/Wallet.h"

#include <algorithm>

namespace GVLEngine::Shop {

namespace {

using enum Data::CurrencyType;
using enum Data::LOOTBOX_CLASS;
using enum Data::UpgradeItemRarity;

// Values follow the order of BoxClass's members: an uncommon box costs 11 diesel, goes with two
// ALU_KEY and has a 0.40 chance of an extra item.
constexpr BoxClass classes[] = {
    {COMMON_BOX, "Common cases", "common", 6, ALU_KEY, 1, COMMON, 0.35f, {3, 5}, {1, 3}},
    {UNCOMMON_BOX, "Uncommon cases", "uncommon", 11, ALU_KEY, 2, UNCOMMON, 0.40f, {10, 15}, {1, 4}},
    {RARE_BOX, "Rare cases", "rare", 17, BRASS_KEY, 1, RARE, 0.45f, {20, 25}, {1, 5}},
    {EPIC_BOX, "Epic cases", "epic", 23, BRASS_KEY, 2, EPIC, 0.50f, {30, 40}, {2, 5}},
    {LEGENDARY_BOX, "Legendary cases", "legendary", 30, GOLD_KEY, 3, LEGENDARY, 0.55f, {50, 75}, {2, 6}},
};

}  // namespace

// Exactly keyCount keys are enough.
bool BoxClass::HasKeys() const { return Wallet::Balance(key) >= keyCount; }

const BoxClass* BoxClassTable::Find(Data::LOOTBOX_CLASS lootBoxClass) {
    const auto found = std::ranges::find(classes, lootBoxClass, &BoxClass::lootBoxClass);
    // The result points into the constant table, so it stays valid and must not be deleted.
    // Callers must allow for null.
    return found == std::end(classes) ? nullptr : found;
}

}  // namespace GVLEngine::Shop
