/*
 * Names the described fields of a bus: its saved level and its parameters.
 */
#include "game/data/BusData.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Data {

FIELDS(BusSaveableMetaData, busLvl)
FIELDS(BusParameter, durability, slotNum, upgradeCost)
FIELDS(BusData, name, saveables, parameters)

}  // namespace GVLEngine::Data
