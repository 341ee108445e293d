/*
 * Puts the power-ups that fill no backpack slot on the shelf, once, on the first frame, and takes
 * cards in again when they come back later. MakeCard builds a card and Shelve racks it, so the
 * price order is restored after every addition. The first frame asks the backpack about its slots,
 * so its shared instance must be set by then.
 */
#include "game/meta/heroes/backpack/PowerUpStoreManager.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/ui/controls/Button.h"
#include "game/data/DataManager.h"
#include "game/data/gear/PowerUpData.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/meta/heroes/backpack/BackpackManager.h"
#include "game/meta/heroes/backpack/PowerUpDetailsWindowBehaviour.h"
#include "game/meta/heroes/backpack/PowerUpStoreCardBehaviour.h"

namespace GVLEngine::LocationStage::Equips {

DERIVED_FIELDS(PowerUpStoreManager, CoachedShelf, powerUpDummyPrefab, powerUpDummyListTransform,
               powerUpCardListTransform, windowTransform, detailWindowPrefab, infoWindowGO)
OPERATIONS(PowerUpStoreManager, StartManager)

Ref<PowerUpStoreManager> PowerUpStoreManager::SharedInstance;

void PowerUpStoreManager::OnWake() { BecomeShared(SharedInstance, this); }

void PowerUpStoreManager::OnFirstFrame() {
    // An entry without powerUpData is passed over, since MakeCard takes the card prefab from it.
    for (const Shared<Data::PowerUpInventoryItem>& item :
         DataManager::SharedInstance->PowerUpInventoryData()->inventory)
        if (item->powerUpData && !BackpackManager::SharedInstance->SlotOf(*item)) Shelve(MakeCard(item));
}

Ref<PowerUpStoreCardBehaviour> PowerUpStoreManager::MakeCard(Shared<Data::PowerUpInventoryItem> item) {
    const auto card =
        MakeCopy(item->powerUpData->storeCardPrefab, powerUpCardListTransform)->Get<PowerUpStoreCardBehaviour>();
    card->Init(item);
    return card;
}

// OnFirstFrame goes straight to Shelve instead, so filling the shelf saves no locations.
void PowerUpStoreManager::AddPowerUp(Ref<PowerUpStoreCardBehaviour> card) {
    DataManager::SharedInstance->PowerUpInventoryData()->SetPowerUpLocation(card->powerUpInventoryItem->powerUpData,
                                                                            Data::PowerUpLocation::STORE, -1);
    Shelve(card);
}

void PowerUpStoreManager::Shelve(Ref<PowerUpStoreCardBehaviour> card) {
    // The dummy goes into a list of its own, one for each card in the rack.
    rack.Add(card, MakeCopy(powerUpDummyPrefab, powerUpDummyListTransform));
    rack.SortByPrice();
}

void PowerUpStoreManager::ShowDetails(Shared<Data::PowerUpInventoryItem> item) {
    detailWindowGO = MakeCopy(detailWindowPrefab, windowTransform);
    detailWindowGO->Get<PowerUpDetailsWindowBehaviour>()->Init(item);
}

void PowerUpStoreManager::StartManager() { SetActive(infoWindowGO, true); }

bool PowerUpStoreManager::IsDrag() const {
    // Asks the card list and not the rack, so that a card dragged out of the backpack counts too.
    for (const auto card : powerUpCardListTransform->GetAllInChildren<PowerUpStoreCardBehaviour>())
        if (card->isDrag) return true;
    return false;
}

// Null while the shelf is empty.
Ref<Button> PowerUpStoreManager::GetFirstCard() const { return rack.First() ? rack.First()->Get<Button>() : nullptr; }

Ref<SceneObject> PowerUpStoreManager::GetFirstBackpackSlot() const {
    return BackpackManager::SharedInstance->slotList.at(0);
}

}  // namespace GVLEngine::LocationStage::Equips
