/*
 * Shows the vault's level, contents and price, and empties it for diesel. Both the card and the
 * purchase work on the one vault record in DataManager, so Refresh must run again after each
 * change made here.
 */
#include "game/meta/economy/shop/WastelandBankVault.h"

#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/data/DataManager.h"
#include "game/data/economy/WastelandBankVaultData.h"
#include "game/meta/wallet/Wallet.h"
#include "game/save/GameSaveManager.h"

namespace GVLEngine::Shop {

FIELDS(WastelandBankVault, currentLvlTxt, currentTresholdTxt, collectedCashTxt, priceTxt, priceTxtInactive, barGO,
       flashGO, cashGO, purchaseBtnGO, purchaseBtnInactiveGO, fullLabelGO)
OPERATIONS(WastelandBankVault, Purchase)

namespace {

// A purchase at this level still pays out, but no longer raises the level.
constexpr int highestLevel = 10;

}  // namespace

void WastelandBankVault::Refresh() {
    const Data::WastelandBankVaultData& vault = *DataManager::SharedInstance->WastelandBankVaultData();
    const int capacity = vault.capacity.At(vault.currentLvl);
    currentLvlTxt->text = "Level " + std::to_string(vault.currentLvl);
    currentTresholdTxt->text = std::to_string(capacity) + " max cash";
    collectedCashTxt->text = std::to_string(vault.collectedCash);
    // The bar's width is the filled share: 250 cash in a vault for 1000 gives 0.25.
    barGO->SetLocalScale({static_cast<float>(vault.collectedCash) / static_cast<float>(capacity), 1, 1});
    priceTxt->text = priceTxtInactive->text = std::to_string(vault.price);
    SetActive(fullLabelGO, vault.collectedCash >= capacity);
    SetActive(purchaseBtnGO, vault.collectedCash > 0);
    SetActive(purchaseBtnInactiveGO, vault.collectedCash <= 0);
}

void WastelandBankVault::Purchase() {
    Data::WastelandBankVaultData& vault = *DataManager::SharedInstance->WastelandBankVaultData();
    // The empty vault is tested first, so no diesel is taken for nothing.
    if (vault.collectedCash == 0 || !Wallet::Spend(Data::CurrencyType::DIESEL, vault.price)) return;
    SetActive(flashGO, true);
    // Reads the amount and sets the vault to zero in one step, so the same cash can't be paid out
    // twice.
    Wallet::PayOut(Data::CurrencyType::CASH, std::exchange(vault.collectedCash, 0), cashGO);
    if (vault.currentLvl < highestLevel) ++vault.currentLvl;
    Refresh();
    // The player and the vault are stored by separate saves, and a purchase changes both.
    TrySave(&SaveGame::GameSaveManager::SavePlayerDataToFirestore);
    TrySave(&SaveGame::GameSaveManager::SaveWastelandBankVaultDataToFirestore);
}

}  // namespace GVLEngine::Shop
