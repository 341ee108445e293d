/*
 * Sets the animator's trigger on activation, then polls until the normalised time has passed 1 and
 * schedules the completion.
 */
#include "game/battle/scripting/cinematics/PlayAnimationTrigger.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/core/waiting/Scheduler.h"
#include "engine/data/Fields.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(PlayAnimationTrigger, GameEventTrigger, animator, animationTriggerName)

void PlayAnimationTrigger::CheckCompletion() {
    // Without an animator there is nothing to wait for. hasPlayed keeps later checks from
    // scheduling Complete again during the last second.
    if (hasPlayed || (animator && animator->NormalisedTime() <= 1)) return;
    hasPlayed = true;
    CallAfter(1, [this] { Complete(); });
}

void PlayAnimationTrigger::DoAnimation() {
    if (animator) animator->SetTrigger(animationTriggerName);
}

}  // namespace GVLEngine::PlayState::Events
