#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::NPC {

enum class NPC_WAYPOINT_ACTION { WAIT, GO_NEXT, OPEN_DOOR, TRIGGER_COMPLETE };

// One step of a survivor's route. Only survivors with an `NPCFSM` open doors.
struct NPCScriptedWayPoint {
    NPC_WAYPOINT_ACTION action{};
    float waitTime = 0;             // seconds
    Ref<SceneObject> targetObject;  // the place, or the door
    bool isComplete = false;
    DESCRIBED
};

}  // namespace GVLEngine::Entity::NPC
