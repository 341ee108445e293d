/*
 * Lists the waypoint actions and the fields of a waypoint for the data layer, and holds no logic.
 */
#include "game/battle/units/survivors/NPCScriptedWayPoint.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Entity::NPC {

ENUM(NPC_WAYPOINT_ACTION, WAIT, GO_NEXT, OPEN_DOOR, TRIGGER_COMPLETE)
FIELDS(NPCScriptedWayPoint, action, waitTime, targetObject, isComplete)

}  // namespace GVLEngine::Entity::NPC
