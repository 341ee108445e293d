/*
 * Finds the data of a bus shield by its ID, provided that the store's own list holds it.
 */
#include "game/data/BusShieldStoreData.h"

#include "engine/data/Fields.h"
#include "game/data/BusShieldData.h"
#include "game/data/DataManager.h"
#include "game/data/Find.h"

namespace GVLEngine::Data {

FIELDS(BusSlotItem, slotID, shieldID)
FIELDS(BusShieldStoreData, shieldList)

Ref<BusShieldData> BusShieldStoreData::GetShieldDataByID(int shieldID) const {
    // An ID outside the list ends here with null, before the shared DataManager is needed.
    if (!FindFirst(shieldList, [&](const BusSlotItem& owned) { return owned.shieldID == shieldID; })) return nullptr;
    return Utils::DataManager::SharedInstance->BusShieldListData()->GetShieldByShieldID(shieldID);
}

}  // namespace GVLEngine::Data
