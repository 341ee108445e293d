/*
 * Lists the fields of the team morale record and its parts, and registers a check that hands its
 * level table to CheckLevels.
 */
#include "game/data/gear/TeamMoraleData.h"

#include "engine/data/Fields.h"
#include "game/data/RecordCheck.h"

namespace GVLEngine::Data {

FIELDS(TeamMoraleSaveableMetaData, lvl)
FIELDS(TeamMoraleParameter, brilliance, survivorTactics, upgradeCost)
FIELDS(TeamMoraleData, name, saveables, parameters)

static const RecordCheck<TeamMoraleData> levels([](const TeamMoraleData& data, const RecordProblems& problems) {
    problems.CheckLevels(data.parameters);
});

}  // namespace GVLEngine::Data
