/*
 * Lets a slot hold its ingredient only while the wallet covers the dealer's need: a tap places it,
 * and Refresh takes it out again if the balance is too low.
 */
#include "game/meta/economy/shop/CraftingSlot.h"

#include "engine/data/Fields.h"
#include "game/meta/wallet/Wallet.h"

namespace GVLEngine::Shop {

using Data::CurrencyType;

FIELDS(CraftingSlot, addIconGO, itemGO, currencyType)
OPERATIONS(CraftingSlot, OnTap)

void CraftingSlot::OnTap() {
    isItemPlaced = true;
    Refresh();
}

void CraftingSlot::Refresh() {
    isItemPlaced = isItemPlaced && HasIngredient(currencyType);
    SetActive(addIconGO, !isItemPlaced);
    SetActive(itemGO, isItemPlaced);
}

bool CraftingSlot::HasIngredient(CurrencyType kind) {
    if (kind == CurrencyType::ALU_KEY) return Wallet::Balance(kind) >= aluKeysNeeded;
    // With 1 diesel this is false, with 2 it is true.
    return kind != CurrencyType::DIESEL || Wallet::Balance(kind) >= dieselNeeded;
}

}  // namespace GVLEngine::Shop
