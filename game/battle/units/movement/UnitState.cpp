/*
 * Stops or releases a unit's animation and its path agent together by one pause flag. Without a
 * flag the unit counts as running.
 */
#include "game/battle/units/movement/UnitState.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/paths/PathAgent.h"
#include "game/battle/objects/common/PausableObject.h"

namespace GVLEngine::Entity::Tools {

void FollowPauseFlag(AnimationMachine& machine, Ref<PausableObject> flag, Ref<PathAgent> agent) {
    const bool isPaused = flag && flag->isPaused;
    machine.speed = isPaused ? 0 : 1;
    if (agent) agent->mayMove = !isPaused;
}

}  // namespace GVLEngine::Entity::Tools
