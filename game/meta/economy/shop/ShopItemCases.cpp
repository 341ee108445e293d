/*
 * Fills and runs the shop card of one class of loot box, the one named by lootboxClass. The first
 * frame copies the title, description and price from BoxClassTable, and the stored price is what a
 * purchase charges later. Each frame then reads the owned count from the player's data, so a box
 * that is bought or opened changes the card without being announced. A purchase adds a box and its
 * keys to what the player has, while opening passes an owned box to the map's shell and closes the
 * shop.
 */
#include "game/meta/economy/shop/ShopItemCases.h"

#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/data/DataManager.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/meta/economy/shop/BoxClassTable.h"
#include "game/meta/economy/shop/LootBoxGenerator.h"
#include "game/meta/map/LocationUILayerControl.h"
#include "game/meta/map/LocationUIManager.h"
#include "game/meta/wallet/ResourceIconMover.h"
#include "game/meta/wallet/Wallet.h"

#include <fmt/format.h>

namespace GVLEngine::Shop {

FIELDS(ShopItemCases, lootboxClass, titleText, descText, priceText, youHaveText, volumenText, haveCasesUIGO,
       dontHaveCasesUIGO, openTutorialLabelGO, counterTutorialLabelGO, flashGO)
OPERATIONS(ShopItemCases, PurchaseABox, ShowChestOpenUI)

void ShopItemCases::OnFirstFrame() {
    // All three parts start hidden, since the count that chooses between the last two is first
    // read in OnFrame.
    for (const Ref<SceneObject>& part : {flashGO, haveCasesUIGO, dontHaveCasesUIGO}) SetActive(part, false);
    const BoxClass* box = BoxClassTable::Find(lootboxClass);
    if (!box) return;
    titleText->text = box->title;
    descText->text = fmt::format("Contains 3 {} upgrade items and may include 4 more random goods.", box->adjective);
    price = box->price;
    priceText->text = std::to_string(price);
}

void ShopItemCases::OnFrame() {
    const int count = DataManager::SharedInstance->PlayerData()->GetBoxCount(lootboxClass);
    volumenText->text = std::to_string(count);
    youHaveText->object->SetActive(count > 0);
    volumenText->object->SetActive(count > 0);
    SetActive(haveCasesUIGO, count > 0);
    SetActive(dontHaveCasesUIGO, count == 0);
    if (count == 0) return;

    const BoxClass* box = BoxClassTable::Find(lootboxClass);
    // Both hints need an owned box of a class that has keys, and they disappear for good once the
    // player has learned to open one.
    const bool hasOpenedOne = DataManager::SharedInstance->GlobalLearningData()->HasLearned(
        Data::GLOBAL_LEARNING_STATE::LOCATIONS_WAIT_FOR_OPEN_FIRST_BOX);
    for (const Ref<SceneObject>& hint : {openTutorialLabelGO, counterTutorialLabelGO})
        SetActive(hint, box && box->HasKeys() && !hasOpenedOne);
}

void ShopItemCases::PurchaseABox() {
    // A refused payment ends here, before anything is generated or shown.
    if (!Wallet::Spend(Data::CurrencyType::DIESEL, price)) return;
    SetActive(flashGO, true);
    if (const BoxClass* box = BoxClassTable::Find(lootboxClass)) {
        // The box is generated at the purchase and kept with the player, not made when it is
        // opened.
        const auto bought = LootBoxGenerator::GeneratePercentageTypeBox(lootboxClass);
        DataManager::SharedInstance->PlayerData()->AddLootBox(bought);
        Utils::ResourceIconMover::SharedInstance->DoCollectBox(lootboxClass, 1, priceText->object, volumenText->object);
        Wallet::PayOut(box->key, box->keyCount, priceText->object);
    }
    // Saved last, so that the new box and its keys are already in place when the save is asked
    // for.
    TrySave(&Data::SaveManagerLink::SavePlayerDataToFirestore);
}

void ShopItemCases::ShowChestOpenUI() {
    const auto shell = LocationStage::Events::LocationUIManager::SharedInstance;
    shell->ShowChestOpeningUI(DataManager::SharedInstance->PlayerData()->GetALootBox(lootboxClass));
    const auto shop = shell->shopLayerGO->Get<LocationStage::LocationUILayerControl>();
    shop->SetSilent();
    shop->Close();
}

}  // namespace GVLEngine::Shop
