/*
 * Keeps the player's owned shields as pairs of slot and shield ID, and turns them into definitions
 * or bus health through the BusShieldListData record.
 */
#include "game/data/gear/BusShieldStoreData.h"

#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/Find.h"
#include "game/data/gear/BusShieldData.h"

#include <cmath>

namespace GVLEngine::Data {

FIELDS(BusSlotItem, slotID, shieldID)
FIELDS(BusShieldStoreData, shieldList)

void BusShieldStoreData::Add(Ref<BusShieldData> shield) {
    // The new entry keeps slotID -1, so GetShields leaves it out until it is given a slot.
    const auto owned = New<BusSlotItem>();
    owned->shieldID = shield->shieldID;
    shieldList.push_back(owned);
}

Ref<BusShieldData> BusShieldStoreData::GetShieldDataByID(int shieldID) const {
    if (!HasAny(shieldList, [&](const BusSlotItem& owned) { return owned.shieldID == shieldID; })) return nullptr;
    return DataManager::SharedInstance->BusShieldListData()->GetShieldByShieldID(shieldID);
}

int BusShieldStoreData::GetShields() const {
    const Ref<BusShieldListData> definitions = DataManager::SharedInstance->BusShieldListData();
    // Each durability is rounded down before it is added: 10.9 and 5.9 give 15, not 16.
    int sum = 0;
    for (const Shared<BusSlotItem>& owned : shieldList) {
        if (!owned || owned->slotID < 0) continue;
        // A stored one may no longer be in the game.
        if (const Ref<BusShieldData> shield = definitions->GetShieldByShieldID(owned->shieldID))
            sum += static_cast<int>(std::floor(shield->durability));
    }
    return sum;
}

}  // namespace GVLEngine::Data
