/*
 * Lists the fields of Rira's skill records for the data layer and registers a check on the table
 * that holds health, engineering and price by level.
 */
#include "game/data/gear/MikesSkillData.h"

#include "engine/data/Fields.h"
#include "game/data/RecordCheck.h"

namespace GVLEngine::Data {

FIELDS(RiraSkillSaveableMetaData, lvl)
FIELDS(MikesSkillParameter, health, engineering, upgradeCost)
FIELDS(MikesSkillData, name, saveables, parameters)

static const RecordCheck<MikesSkillData> levels([](const MikesSkillData& data, const RecordProblems& problems) {
    problems.CheckLevels(data.parameters);
});

}  // namespace GVLEngine::Data
