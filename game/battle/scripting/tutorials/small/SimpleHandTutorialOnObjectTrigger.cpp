/*
 * Puts a copy of the hand on an object, completes when that object is the clicked one, and removes
 * the hand when the node is disabled.
 */
#include "game/battle/scripting/tutorials/small/SimpleHandTutorialOnObjectTrigger.h"

#include "engine/data/Fields.h"
#include "game/battle/control/input/ClickManager.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(SimpleHandTutorialOnObjectTrigger, BattleLesson, tutorialHandPrefab, tutorializedObjectRef)

void SimpleHandTutorialOnObjectTrigger::CheckCompletion() {
    // Without the first test, a missing object would equal an empty click.
    if (tutorializedObjectRef && ClickManager::SharedInstance->clickedGameObject == tutorializedObjectRef) Complete();
}

void SimpleHandTutorialOnObjectTrigger::TryShowTutorialHand() {
    // An existing hand is kept, so repeated calls make no second copy.
    if (IsPaused() || hand || !tutorialHandPrefab || !tutorializedObjectRef) return;
    hand = MakeCopy(tutorialHandPrefab, tutorializedObjectRef);
}

void SimpleHandTutorialOnObjectTrigger::HideTutorialHand() {
    Destroy(hand);
}

}  // namespace GVLEngine::PlayState::Events
