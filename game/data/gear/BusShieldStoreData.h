#pragma once
#include "game/data/Common.h"

namespace GVLEngine::Data {

struct BusShieldData;

struct BusSlotItem {
    int slotID = -1;  // -1: in storage
    int shieldID = -1;
    DESCRIBED
};
using BusSlotItemFirestore = BusSlotItem;

// The shields the player owns, in the order won.
struct BusShieldStoreData : Record {
    std::vector<Shared<BusSlotItem>> shieldList;

    void Add(Ref<BusShieldData> shield);  // saves nothing
    Ref<BusShieldData> GetShieldDataByID(int shieldID) const;  // empty unless owned
    int GetShields() const;  // the bus health that the mounted ones add
    DESCRIBED
};
using BusShieldStoreDataFirestore = BusShieldStoreData;

}  // namespace GVLEngine::Data
