/*
 * Puts a copy of the mark at the build place on activation, unless the lesson is paused, then
 * watches for that place to vanish and completes after a short delay.
 */
#include "game/battle/scripting/tutorials/outposts/DeployTutorialTrigger.h"

#include "engine/core/waiting/Scheduler.h"
#include "engine/data/Fields.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(DeployTutorialTrigger, BattleLesson, deployPointPrefab, deployPointTr)

void DeployTutorialTrigger::OnActivated() {
    if (!IsPaused() && deployPointPrefab && deployPointTr) MakeCopy(deployPointPrefab, deployPointTr);
}

void DeployTutorialTrigger::CheckCompletion() {
    if (deployPointTr || isEnding) return;
    // The check runs again during the delay; this flag keeps it from scheduling a second
    // completion.
    isEnding = true;
    CallAfter(2.4, [this] { Complete(); });
}

}  // namespace GVLEngine::PlayState::Events
