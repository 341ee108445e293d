/*
 * Lists the fields of the bus records for the data layer and registers a check that covers the
 * level table.
 */
#include "game/data/gear/BusData.h"

#include "engine/data/Fields.h"
#include "game/data/RecordCheck.h"

namespace GVLEngine::Data {

FIELDS(BusSaveableMetaData, busLvl)
FIELDS(BusParameter, durability, slotNum, upgradeCost)
FIELDS(BusData, name, saveables, parameters)

static const RecordCheck<BusData> levels([](const BusData& data, const RecordProblems& problems) {
    problems.CheckLevels(data.parameters);
});

}  // namespace GVLEngine::Data
