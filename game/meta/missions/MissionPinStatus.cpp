/*
 * Lists the mission as the one field registered for a pin's status.
 */
#include "game/meta/missions/MissionPinStatus.h"

#include "engine/data/Fields.h"

namespace GVLEngine::LocationStage::Map {

FIELDS(MissionPinStatus, missionData)

}  // namespace GVLEngine::LocationStage::Map
