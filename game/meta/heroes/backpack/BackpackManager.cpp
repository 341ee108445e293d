/*
 * Links the squad's slots to the stored inventory, where an item's location and slot number say
 * where it is packed. At the start it makes cards for the items that are already packed, and later
 * it takes in cards that are dropped on a slot. The card rack moves them to their slots each
 * frame.
 */
#include "game/meta/heroes/backpack/BackpackManager.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/Find.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/meta/heroes/backpack/PowerUpStoreCardBehaviour.h"
#include "game/meta/heroes/backpack/PowerUpStoreManager.h"

namespace GVLEngine::LocationStage::Equips {

FIELDS(BackpackManager, slotList)

Ref<BackpackManager> BackpackManager::SharedInstance;

static Data::PowerUpInventoryData& PowerUps() { return *DataManager::SharedInstance->PowerUpInventoryData(); }

void BackpackManager::OnWake() { BecomeShared(SharedInstance, this); }

void BackpackManager::OnFirstFrame() {
    // These items are stored as packed already, so they go straight to Pack and not through
    // AddPowerUp, which would write their place again.
    for (const Shared<Data::PowerUpInventoryItem>& item : PowerUps().inventory)
        if (item->powerUpData && SlotOf(*item))
            Pack(SlotOf(*item), PowerUpStoreManager::SharedInstance->MakeCard(item));
}

int BackpackManager::GetSlotIDBySlotGO(Ref<SceneObject> slot) const {
    const auto found = std::ranges::find(slotList, slot);
    return found == slotList.end() ? -1 : static_cast<int>(found - slotList.begin());
}

Ref<SceneObject> BackpackManager::SlotOf(const Data::PowerUpInventoryItem& item) const {
    const int slot = item.saveables.inventorySlotNum;
    const bool isPacked = item.saveables.location == Data::PowerUpLocation::TEAM_BACKPACK;
    // The number comes from stored data, so it is checked against the list before it is used as an
    // index.
    return isPacked && slot >= 0 && slot < std::ssize(slotList) ? slotList[slot] : nullptr;
}

bool BackpackManager::IsFree(Ref<SceneObject> slot) const {
    const int id = GetSlotIDBySlotGO(slot);
    // Anything that is not a slot has the id -1 and is never free. Only the number is compared,
    // not the location, so this relies on items outside the backpack holding no number of a slot.
    return id >= 0 && !HasAny(PowerUps().inventory, [&](const Data::PowerUpInventoryItem& item) {
               return item.saveables.inventorySlotNum == id;
           });
}

void BackpackManager::AddPowerUp(Ref<SceneObject> slot, Ref<PowerUpStoreCardBehaviour> card) {
    // The caller asks IsFree first, as an occupied slot is not refused here.
    PowerUps().SetPowerUpLocation(card->powerUpInventoryItem->powerUpData, Data::PowerUpLocation::TEAM_BACKPACK,
                                  GetSlotIDBySlotGO(slot));
    Pack(slot, card);
}

void BackpackManager::Pack(Ref<SceneObject> slot, Ref<PowerUpStoreCardBehaviour> card) {
    rack.Add(card, MakeCopy(PowerUpStoreManager::SharedInstance->powerUpDummyPrefab, slot));
}

}  // namespace GVLEngine::LocationStage::Equips
