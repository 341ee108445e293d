#pragma once
#include "game/data/Common.h"
#include "game/data/LevelTable.h"

namespace GVLEngine::Data {

struct TeamMoraleSaveableMetaData {
    int lvl = 1;
    DESCRIBED
};
using TeamMoraleDataFirestore = TeamMoraleSaveableMetaData;

struct TeamMoraleParameter {
    float brilliance = 0;       // percent on every hit of a hero
    float survivorTactics = 0;  // percent off the building of support items in a mission
    int upgradeCost = 0;
    DESCRIBED
};

struct TeamMoraleData : Record {
    std::string name = "Team Morale";
    TeamMoraleSaveableMetaData saveables;
    LevelTable<TeamMoraleParameter> parameters;
    DESCRIBED
};

}  // namespace GVLEngine::Data
