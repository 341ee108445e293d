#include "game/meta/economy/shop/Dealer.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/meta/economy/shop/CraftingSlot.h"
#include "game/meta/wallet/Wallet.h"

namespace GVLEngine::Shop {

FIELDS(Dealer, hereGO, notHereGO, craftBtnGO, craftBtnInactiveGO, flashGO, tutorialLabelGO, missingIngredientLabelGO,
       slotList, paffPrefab, goldKeyTr)
OPERATIONS(Dealer, OnCraft)

namespace {

using enum Data::CurrencyType;

constexpr int mostGoldKeys = 4;  // that a player may have whom he serves

bool IsHere() { return Wallet::Balance(GOLD_KEY) <= mostGoldKeys; }

bool HasIngredients() { return CraftingSlot::HasIngredient(ALU_KEY) && CraftingSlot::HasIngredient(DIESEL); }

}  // namespace

void Dealer::OnEnable() {
    isInCrafting = false;  // the shop may have been closed on an exchange
    SetActive(flashGO, false);
    Refresh();
}

void Dealer::OnFrame() {
    if (!isInCrafting) Refresh();  // gold keys are also sold above him
    const bool hasIngredients = HasIngredients(), isReady = hasIngredients && AreAllPlaced();
    SetActive(craftBtnGO, isReady);
    SetActive(craftBtnInactiveGO, !isReady);
    SetActive(tutorialLabelGO, hasIngredients && !isReady && !isInCrafting);
    SetActive(missingIngredientLabelGO, !hasIngredients && !isInCrafting);
}

void Dealer::Refresh() {
    SetActive(hereGO, IsHere());
    SetActive(notHereGO, !IsHere());
}

bool Dealer::AreAllPlaced() const {
    return std::ranges::all_of(slotList, [](const Ref<CraftingSlot>& slot) { return slot->isItemPlaced; });
}

void Dealer::OnCraft() {
    if (!AreAllPlaced()) return Log::Message("Rakj be összetevőket");
    if (!HasIngredients()) return Log::Message("Nem craftolható");
    StartRoutine(Crafting());
}

Routine Dealer::Crafting() {
    isInCrafting = true;
    for (const Ref<CraftingSlot>& slot : slotList) {
        MakeCopy(paffPrefab, slot->object);
        slot->isItemPlaced = false;
        slot->Refresh();
        co_await Seconds(0.2);
    }
    if (Exchange()) {
        co_await Seconds(0.5);
        SetActive(flashGO, true);
        Refresh();
        co_await Seconds(0.5);
        DataManager::SharedInstance->GlobalLearningData()->LearnOnce(
            Data::GLOBAL_LEARNING_STATE::LOCATIONS_WAIT_FOR_CHECK_THE_DEALER);
    }
    isInCrafting = false;
}

// Meanwhile the ingredients may have been spent on another card, or the last key made by a faster exchange or bought.
// Saves at once: closing the shop ends the routine.
bool Dealer::Exchange() {
    if (!HasIngredients() || !IsHere()) return false;
    Wallet::Spend(ALU_KEY, CraftingSlot::aluKeysNeeded);
    Wallet::Spend(DIESEL, CraftingSlot::dieselNeeded);
    Wallet::PayOut(GOLD_KEY, 1, goldKeyTr);
    TrySave(&Data::SaveManagerLink::SavePlayerDataToFirestore);
    return true;
}

}  // namespace GVLEngine::Shop
