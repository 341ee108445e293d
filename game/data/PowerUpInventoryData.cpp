/*
 * Describes the player's stock of power-ups and searches it.
 */
#include "game/data/PowerUpInventoryData.h"

#include "engine/core/Random.h"
#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"
#include "game/data/Find.h"
#include "game/data/PowerUpData.h"

namespace GVLEngine::Data {

ENUM(PowerUpLocation, STORE, TEAM_BACKPACK)

FIELDS(PowerUpSaveableMetaData, volumen, location, inventorySlotNum)
FIELDS(PowerUpInventoryItem, UID, powerUpData, saveables, deckViewPrefab)
FIELDS(PowerUpInventoryData, inventory)

bool PowerUpInventoryData::Contains(Shared<PowerUpInventoryItem> item) const {
    // Items are the same when they share powerUpData, whatever their UID or volumen. The item
    // given must not be empty.
    return FindFirst(inventory, [&](const auto& entry) { return entry.powerUpData == item->powerUpData; }) != nullptr;
}

bool PowerUpInventoryData::HasAnyPowerUps() const {
    // An entry may stay listed with a volumen of 0, so a list that isn't empty proves nothing.
    return FindFirst(inventory, [](const auto& entry) { return entry.saveables.volumen > 0; }) != nullptr;
}

// Only the UID changes; volumen and location stay.
void PowerUpInventoryData::Reset(Shared<PowerUpInventoryItem> item) { item->UID = engine::Random::NewGuid(); }

}  // namespace GVLEngine::Data
