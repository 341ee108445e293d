/*
 * Opens the coach at activation and closes the lesson once another node is complete or gone. If
 * that is so from the start, she is not opened at all.
 */
#include "game/battle/scripting/tutorials/small/SimpleJanaInstructionTutorialTrigger.h"

#include "engine/data/Fields.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(SimpleJanaInstructionTutorialTrigger, CoachedLesson, completionTrigger)

void SimpleJanaInstructionTutorialTrigger::OnActivated() {
    if (IsCompleteOrGone(completionTrigger)) Close();
    else Open(shortPause);
}

void SimpleJanaInstructionTutorialTrigger::CheckCompletion() {
    if (!IsTeaching()) return;
    coach.FollowTouch();
    if (IsCompleteOrGone(completionTrigger)) Close();
}

}  // namespace GVLEngine::PlayState::Events
