/*
 * Describes the bus shield records and finds a shield definition by its ID.
 */
#include "game/data/gear/BusShieldData.h"

#include "engine/data/Fields.h"
#include "game/data/Find.h"

namespace GVLEngine::Data {

ENUM(BusShieldType, WINDOW, FRONT_WHEEL, REAR_WHEEL)

FIELDS(BusShieldData, shieldID, shieldName, busShieldType, durability, shieldGO, shieldPickupGO, shieldGarageGO,
       shieldGarageSlotGO, shieldGarageSubmenuGO, shieldRewardGO)
FIELDS(BusShieldListData, shieldList)

Ref<BusShieldData> BusShieldListData::GetShieldByShieldID(int shieldID) const {
    // Gives an empty reference for an unknown ID, which callers must expect from older stored
    // data.
    return FindFirst(shieldList, [&](const BusShieldData& shield) { return shield.shieldID == shieldID; });
}

}  // namespace GVLEngine::Data
