#pragma once
#include "game/data/Common.h"
#include "game/data/LevelTable.h"

namespace GVLEngine::Data {

// The cash price of raising a hero's skill from each level to the next.
struct HeroUpgradeCostData : Record {
    LevelTable<int> upgradeCost;
    DESCRIBED
};

}  // namespace GVLEngine::Data
