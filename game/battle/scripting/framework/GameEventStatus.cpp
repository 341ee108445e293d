/*
 * Answers from a step's last known state whether it completed, so destroying the node doesn't lose
 * the answer.
 */
#include "game/battle/scripting/framework/GameEventStatus.h"

#include "engine/data/Fields.h"
#include "game/battle/Lookup.h"

namespace GVLEngine::Utils {

FIELDS(GameEventStatus, isActive, waitForComplete, isComplete)

bool WasCompleted(Ref<GameEventStatus> status) {
    const GameEventStatus* last = LastKnown(status);
    return last && last->isComplete;
}

}  // namespace GVLEngine::Utils
