#include "game/battle/units/survivors/NPCFSM.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"
#include "game/battle/objects/common/PausableObject.h"

namespace GVLEngine {

ENUM(NPC_STATE, IDLE, MOVE, MOVE_TO_USE_OBJECT, CHASE, ATTACK, CINEMATIC_IDLE)
FIELDS(NPCFSM, states, pausableObject)

void NPCFSM::OnFirstFrame() {}

}  // namespace GVLEngine
