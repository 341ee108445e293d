/*
 * When the checkpoint becomes active for one hero, a routine starts in which a hand presses on the
 * hero and glides to the checkpoint, drawing a dashed line. Each frame the player's touch decides
 * whether the hand goes on, stops or starts anew, with isInstructionAnimationOnExecute as the
 * memory between frames. Once the hero is inside, the team is sent to the checkpoint's position,
 * hand and camera are stopped, and the event completes or its dialogue starts.
 */
#include "game/legacy/tutorials/MoveTutorialTrigger.h"

#include "engine/animation/GraphCheck.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/control/camera/CameraZoom.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/control/tactical/Line.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"

namespace GVLEngine::PlayState::Events::Deprecated {

using Management::Team::TeamController;

DERIVED_FIELDS(MoveTutorialTrigger, CheckpointTrigger, handReference, handAnimator)
static const engine::GraphCheck<MoveTutorialTrigger> handGraph({.triggers = {"Tap"}},
                                                               &MoveTutorialTrigger::handAnimator);

static void StopCamera() {
    if (CameraZoom::SharedInstance) CameraZoom::SharedInstance->TryResetActualCoroutine();
}

void MoveTutorialTrigger::OnFrame() {
    if (completionMethod == COMPLETION_METHOD::ONE_HERO && executorHero && !eventStatus->isComplete) FollowTouch();
    CheckpointTrigger::OnFrame();
}

void MoveTutorialTrigger::CheckVisibility() {
    CheckpointTrigger::CheckVisibility();
    if (!eventStatus->isActive || completionMethod != COMPLETION_METHOD::ONE_HERO || !executorHero) return;
    // Has to be set before the hand starts, since the routine asks it where the dashed line
    // begins.
    tutorializedHeroAI = executorHero->Get<Entity::Hero::HeroAIBehaviour>();
    StartHand();
}

// Goes on during the conversation, which completes the checkpoint when it ends.
void MoveTutorialTrigger::CheckCompletion() {
    if (!executorHero) return CheckpointTrigger::CheckCompletion();  // else the mission could never go on
    if (!CheckIfHeroIsIn(executorHero)) return;
    TeamController::SharedInstance->SelectHero(executorHero);
    TeamController::SharedInstance->MoveTheTeamToPosition(object->Position());
    StopHand();
    StopCamera();
    // Without a dialogue the event completes here; with one, isDialogueStarted keeps later checks
    // from triggering it again.
    if (!dialogueData) Complete();
    else if (!isDialogueStarted) TriggerDialogue();
}

void MoveTutorialTrigger::FollowTouch() {
    const TapStatus touch = ClickManager::SharedInstance->GetTapStatus();
    if (touch == TapStatus::DRAG_MAP) {
        StopCamera();
    } else if (touch == TapStatus::DRAG_HERO) {
        StopCamera();
        StopHand();
        // Clearing the flag lets the next frame without a drag start the hand again from the hero.
        // A drag of the map leaves both the flag and the hand as they are.
        isInstructionAnimationOnExecute = false;
    } else if (!isInstructionAnimationOnExecute) {
        isInstructionAnimationOnExecute = true;
        StartHand();
    }
}

void MoveTutorialTrigger::StartHand() {
    handReference->SetActive(true);
    handSequence = StartRoutine(ShowClickAndDragToPositionControl());
}

void MoveTutorialTrigger::StopHand() {
    SetActive(handReference, false);
    handSequence.Stop();
}

Routine MoveTutorialTrigger::ShowClickAndDragToPositionControl() {
    handAnimator->SetBool("OnPress", false);
    co_await HoldHandPressedOnHeroForSecond(0.5f);
    handAnimator->SetBool("OnPress", true);
    handAnimator->SetTrigger("Tap");
    co_await HoldHandPressedOnHeroForSecond(0.5f);
    co_await MoveTheHandToPosition(executorHero);
}

// The hero's position is read every frame, so the hand follows a hero that walks, and the loop
// ends early if the hero is gone.
Routine MoveTutorialTrigger::HoldHandPressedOnHeroForSecond(float time) {
    for (float elapsed = 0; elapsed < time && executorHero; elapsed += Time::UnscaledFrame()) {
        handReference->SetPosition(executorHero->Position());
        co_await NextFrame();
    }
    co_await NextFrame();
}

Routine MoveTutorialTrigger::MoveTheHandToPosition(Ref<SceneObject> hero) {
    if (!hero) co_return;
    Vector3 place = hero->Position();
    for (float elapsed = 0; elapsed < 3 && hero; elapsed += Time::UnscaledFrame()) {
        // The share is of the way still left and grows with time: 0.1 of it in a frame at 0.9
        // seconds, and nearly a third just before the end at 3.
        place = Lerp(place, object->Position(), elapsed / 9);
        place.z = hero->Position().z;
        handReference->SetPosition(place);
        Line::SharedInstance->DrawDashedLine(tutorializedHeroAI->GetSelectionPivotPoint(), place, "TrajectoryDash");
        co_await NextFrame();
    }
}

}  // namespace GVLEngine::PlayState::Events::Deprecated
