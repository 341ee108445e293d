/*
 * Lists the fields of team morale: the saved level and the parameters with their upgrade costs.
 */
#include "game/data/TeamMoraleData.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Data {

FIELDS(TeamMoraleSaveableMetaData, lvl)
FIELDS(TeamMoraleParameter, brilliance, survivorTactics, upgradeCost)
FIELDS(TeamMoraleData, name, saveables, parameters)

}  // namespace GVLEngine::Data
