#pragma once
#include "game/data/Common.h"
#include "game/data/LevelTable.h"

namespace GVLEngine::Data {

struct RiraSkillSaveableMetaData {
    int lvl = 1;
    DESCRIBED
};
using MikesSkillDataFirestore = RiraSkillSaveableMetaData;

struct MikesSkillParameter {
    float health = 0;       // Rira's stamina in battle
    float engineering = 0;  // percent on the work speed at blockades
    int upgradeCost = 0;
    DESCRIBED
};

struct MikesSkillData : Record {
    std::string name = "Rira's Skill";
    RiraSkillSaveableMetaData saveables;
    LevelTable<MikesSkillParameter> parameters;
    DESCRIBED
};

}  // namespace GVLEngine::Data
