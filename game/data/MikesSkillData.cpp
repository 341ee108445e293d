/*
 * Describes the skill record, with saved levels kept apart from the parameters.
 */
#include "game/data/MikesSkillData.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Data {

// RecordCheck.cpp expects an authored lvl of 1 here.
FIELDS(RiraSkillSaveableMetaData, lvl)
FIELDS(MikesSkillParameter, health, engineering, upgradeCost)
FIELDS(MikesSkillData, name, saveables, parameters)

}  // namespace GVLEngine::Data
