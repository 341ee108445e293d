/*
 * Lists the fields that hold which support items were used.
 */
#include "game/data/SupportItemsData.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Data {

FIELDS(SupportItemsSaveableMetaData, usedSupportItems)
FIELDS(SupportItemsData, saveable)

}  // namespace GVLEngine::Data
