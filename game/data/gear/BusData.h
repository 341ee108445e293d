/*
 * Keeps the player's bus level beside the table of what the levels give. Only busLvl is in the
 * stored part, BusDataFirestore; levels start at 1.
 */
#pragma once
#include "game/data/Common.h"
#include "game/data/LevelTable.h"

namespace GVLEngine::Data {

struct BusSaveableMetaData {
    int busLvl = 1;
    DESCRIBED
};
using BusDataFirestore = BusSaveableMetaData;

struct BusParameter {
    float durability = 0;
    float slotNum = 0;
    int upgradeCost = 0;
    DESCRIBED
};

struct BusData : Record {
    std::string name = "Bus upgrades";
    BusSaveableMetaData saveables;
    LevelTable<BusParameter> parameters;
    DESCRIBED
};

}  // namespace GVLEngine::Data
