/*
 * Changes the player's stock of power-ups and where they are kept. Entries are found by their
 * PowerUpData, except in AddPowerUp, which goes by position. Most changes end in a save through
 * SavePowerUpDataToFirestore; PowerUpDecreaseVolumen can leave the save to its caller, and
 * CheckAndSolveNegativeVolumen and Reset do not save. A record check at the end secures the
 * entries that the stock methods rely on.
 */
#include "game/data/gear/PowerUpInventoryData.h"

#include "engine/core/Random.h"
#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/Find.h"
#include "game/data/RecordCheck.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/gear/PowerUpData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/player/PlayerData.h"

#include <algorithm>

namespace GVLEngine::Data {

namespace {

using Inventory = std::vector<Shared<PowerUpInventoryItem>>;

// The kind must have an entry, as the result of the search is used untested. The returned
// reference stays valid because the inventory still owns the entry.
PowerUpSaveableMetaData& StockOf(const Inventory& inventory, Ref<PowerUpData> powerUpData) {
    return FindFirst(inventory, [&](const auto& entry) { return entry.powerUpData == powerUpData; })->saveables;
}

}  // namespace

ENUM(PowerUpLocation, STORE, TEAM_BACKPACK)

FIELDS(PowerUpSaveableMetaData, volumen, location, inventorySlotNum)
FIELDS(PowerUpInventoryItem, UID, powerUpData, saveables, deckViewPrefab)
FIELDS(PowerUpInventoryData, inventory)

void PowerUpInventoryData::PowerUpIncreaseVolumen(Ref<PowerUpData> powerUpData, int additionalVolumen) {
    StockOf(inventory, powerUpData).volumen += additionalVolumen;
    DataManager::SharedInstance->GlobalLearningData()->LearnOnce(
        GLOBAL_LEARNING_STATE::LOCATIONS_WAIT_FOR_GET_FIRST_POWER_UP);
    TrySave(&SaveManagerLink::SavePowerUpDataToFirestore);
}

Task<> PowerUpInventoryData::PowerUpDecreaseVolumen(Ref<PowerUpData> powerUpData, int minusVolumen,
                                                    bool isNegativeValueAllowed, bool isSaveNeeded) {
    int& volumen = StockOf(inventory, powerUpData).volumen;
    volumen -= minusVolumen;
    // Taking 5 from a stock of 2 gives -3, which becomes 0 here unless negative values are
    // allowed. A stock that was already below 0 is raised to 0 as well.
    if (!isNegativeValueAllowed) volumen = std::max(volumen, 0);
    // The stock is already changed before the wait, so other code sees the new number while the
    // save runs.
    if (isSaveNeeded) co_await TrySave(&SaveManagerLink::SavePowerUpDataToFirestore);
}

// Clears what PowerUpDecreaseVolumen may leave below 0. The result tells the caller whether there
// is something to save.
bool PowerUpInventoryData::CheckAndSolveNegativeVolumen() {
    bool hasChanged = false;
    for (const Shared<PowerUpInventoryItem>& entry : inventory) {
        if (!entry || entry->saveables.volumen >= 0) continue;
        entry->saveables.volumen = 0;
        hasChanged = true;
    }
    return hasChanged;
}

void PowerUpInventoryData::SetPowerUpLocation(Ref<PowerUpData> powerUpData, PowerUpLocation location,
                                              int inventorySlotNum) {
    for (const Shared<PowerUpInventoryItem>& entry : inventory) {
        if (!entry || !(entry->powerUpData == powerUpData)) continue;
        entry->saveables.location = location;
        entry->saveables.inventorySlotNum = inventorySlotNum;
    }
    // Saves once after the loop, even when no entry matched.
    TrySave(&SaveManagerLink::SavePowerUpDataToFirestore);
}

void PowerUpInventoryData::AddPowerUp(int slotID, Shared<PowerUpInventoryItem> item) {
    // `at` throws for a position outside the list. The entry keeps its own UID, inventorySlotNum
    // and deckViewPrefab; only kind, stock and location are taken over.
    PowerUpInventoryItem& entry = *inventory.at(slotID);
    entry.powerUpData = item->powerUpData;
    entry.saveables.volumen = item->saveables.volumen;
    entry.saveables.location = item->saveables.location;
    TrySave(&SaveManagerLink::SavePowerUpDataToFirestore);
}

void PowerUpInventoryData::RemovePowerUp(Shared<PowerUpInventoryItem> item) {
    // Comparing with item->powerUpData inside the loop would go wrong once that entry had been
    // cleared.
    const Ref<PowerUpData> kind = item->powerUpData;  // the item may be one of the entries
    for (const Shared<PowerUpInventoryItem>& entry : inventory) {
        if (!entry || !(entry->powerUpData == kind)) continue;
        // The entry itself stays, so the positions used by AddPowerUp do not shift.
        entry->powerUpData = nullptr;
        entry->saveables.volumen = 0;
    }
    TrySave(&SaveManagerLink::SavePowerUpDataToFirestore);
}

bool PowerUpInventoryData::Contains(Shared<PowerUpInventoryItem> item) const {
    return HasAny(inventory, [&](const auto& entry) { return entry.powerUpData == item->powerUpData; });
}

bool PowerUpInventoryData::HasAnyPowerUps() const {
    return HasAny(inventory, [](const auto& entry) { return entry.saveables.volumen > 0; });
}

bool PowerUpInventoryData::AreThereAnythingToDo() const {
    const int money = DataManager::SharedInstance->PlayerData()->saveables.moneyNum;
    const auto ownedIn = [&](PowerUpLocation location) {
        // Counts entries, not pieces: 5 pieces of one kind in the store count as 1.
        return CountOf(inventory, [&](const auto& entry) {
            return entry.saveables.volumen > 0 && entry.saveables.location == location;
        });
    };
    const bool canBuy =
        HasAny(inventory, [&](const auto& entry) { return entry.powerUpData && entry.powerUpData->cost < money; });
    // Besides a purchase, there is something to do when the backpack is empty but the store holds
    // stock to move into it.
    return canBuy || (ownedIn(PowerUpLocation::TEAM_BACKPACK) == 0 && ownedIn(PowerUpLocation::STORE) > 0);
}

void PowerUpInventoryData::Reset(Shared<PowerUpInventoryItem> item) { item->UID = Random::NewGuid(); }

static const RecordCheck<PowerUpInventoryData> allPowerUps([](const PowerUpInventoryData& data,
                                                              const RecordProblems& problems) {
    // StockOf needs an entry for each kind, so a new PowerUpData record must also be added to the
    // inventory.
    for (const Ref<PowerUpData>& powerUp : engine::Content::All<PowerUpData>())
        problems.Unless(HasAny(data.inventory, [&](const auto& entry) { return entry.powerUpData == powerUp; }),
                        "inventory", "lacks " + powerUp->recordName);
    problems.Unless(data.inventory.size() >= 8, "inventory", "must have 8 entries, among which chests choose");
});

}  // namespace GVLEngine::Data
