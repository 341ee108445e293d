#include "game/data/BusShieldStoreData.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Data {

FIELDS(BusSlotItem, slotID, shieldID)
FIELDS(BusShieldStoreData, shieldList)

}  // namespace GVLEngine::Data
