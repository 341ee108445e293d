/*
 * Shows a hand and the coach while the node is active, and completes as soon as at least three
 * heroes are selected.
 */
#include "game/battle/scripting/tutorials/small/DoubleTapTutorialTrigger.h"

#include "engine/data/Fields.h"
#include "game/battle/control/squad/TeamController.h"

namespace GVLEngine::PlayState::Events {

using Management::Team::TeamController;

DERIVED_FIELDS(DoubleTapTutorialTrigger, CoachedLesson, handCursorGO)

void DoubleTapTutorialTrigger::CheckVisibility() {
    SetActive(handCursorGO, eventStatus->isActive);
    if (eventStatus->isActive) Open(shortPause);
}

void DoubleTapTutorialTrigger::CheckCompletion() {
    if (TeamController::SharedInstance->GetSelectedHeroesCount() < 3) return;
    completionStarted = true;
    Complete();
}

void DoubleTapTutorialTrigger::Complete() {
    // Done in Complete(), so that the hand also goes when something else ends the node.
    Destroy(handCursorGO);
    CoachedLesson::Complete();
}

}  // namespace GVLEngine::PlayState::Events
