/*
 * Takes the player through a special in two steps: the HUD's hand taps the button, then a hand in
 * the world plays the aiming gesture in a loop with a real targeting tool. The first step puts the
 * input into a tutorial mode, which Complete clears. Starting either step stops the routines of
 * the other, so that they don't run together. Where the gesture starts and what it aims at depend
 * on the current way of aiming, which is asked anew at each use.
 */
#include "game/battle/scripting/tutorials/SpecialTutorialTrigger.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "game/battle/control/camera/CameraZoom.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/hud/SpecialSkillsUIControl.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/scripting/tutorials/Hands.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/battle/units/weapons/TargetingToolBehaviour.h"
#include "game/data/player/PlayerData.h"
#include "game/startup/ui/Tween.h"

namespace GVLEngine::PlayState::Events {

using Entity::Hero::TargetingToolBehaviour;
using Entity::Hero::UI::SpecialSkillsUIControl;
using Management::GUI::GUIManager;
using Management::Team::TeamController;

DERIVED_FIELDS(SpecialTutorialTrigger, SpecialLesson, handCursorGO, handStartDragToAimTransform,
               handStartSlingshotTransform, focusObjectDragToAimRef, focusObjectSlingshotRef, checkOnlyOnceTap)

static bool AimsLikeSlingshot() { return TargetingToolBehaviour::AimsBy(Data::SKILL_AIM_CONTROL::SLINGSHOT); }

void SpecialTutorialTrigger::CheckCompletion() {
    // PauseTutorial sets isTapped, so with checkOnlyOnceTap a pause is enough to complete the
    // lesson without a goal.
    if ((checkOnlyOnceTap && isTapped) || IsGoalReached()) return Complete();
    // Every aim is measured from the joystick, which stays hidden here: it lies where the gesture starts.
    const Ref<SceneObject> joystick = SpecialSkillsUIControl::SharedInstance->joystickGO;
    if (tutorializedHeroAI && !joystick->IsActiveSelf()) joystick->SetPosition(GestureStart());
}

void SpecialTutorialTrigger::Complete() {
    if (eventStatus->isActive) {
        HideHands();
        StopAllRoutines();
        ClickManager::SharedInstance->ClearTutorialEvent();
        GUIManager::SharedInstance->TryResetHeroUIButtons();
    }
    SpecialLesson::Complete();
}

void SpecialTutorialTrigger::StartShowTheSpecialButton() {
    // Without a pending goal the input stays as it is.
    if (!IsGoalPending()) return;
    ClickManager::SharedInstance->SwitchToSpecialTutorialMode(this);
    StopAllRoutines();
    StartRoutine(ShowTapTheSpecialButton());
}

void SpecialTutorialTrigger::StartShowClickAndDragAimControl() {
    isTutorialStopped = false;
    HideHands();
    StopAllRoutines();
    if (handCursorGO) StartRoutine(ShowClickAndDragAimControl());
}

void SpecialTutorialTrigger::StopShowClickAndDragAimControl() {
    // Until the gesture is started again, a second call does nothing, so it can't delete a tool
    // made in the meantime.
    if (isTutorialStopped) return;
    Log::Message("DELETE");
    isTutorialStopped = true;
    StopAllRoutines();
    SetActive(handCursorGO, false);
    ClickManager::SharedInstance->ForceDeleteTargetingToolIfExist();  // a plan needs a tool of its own
}

void SpecialTutorialTrigger::PauseTutorial() {
    SpecialLesson::PauseTutorial();
    isTapped = true;
}

Vector2 SpecialTutorialTrigger::AimFor(Vector2 finger) const {
    if (!AimsLikeSlingshot() || !GUIManager::IsTacticalModeOn() || !tutorializedHeroAI) return finger;
    // Mirrors the finger in the start of the gesture: with the start at (4, 3) and the finger at
    // (3, 2) the aim is (5, 4).
    return GestureStart() * 2 - finger;
}

void SpecialTutorialTrigger::HideHands() {
    SetActive(handCursorGO, false);
    SetActive(HudHand(), false);
}

// Alone: while several are selected there are no special buttons, and the lesson has shut all that selects.
void SpecialTutorialTrigger::SelectHero() {
    TeamController& team = *TeamController::SharedInstance;
    if (tutorializedHeroAI && !team.IsOnlyThatHeroSelected(tutorializedHeroAI->object))
        team.SelectHero(tutorializedHeroAI->object);
}

Ref<SceneObject> SpecialTutorialTrigger::Focus() const {
    return AimsLikeSlingshot() ? focusObjectSlingshotRef : focusObjectDragToAimRef;
}

Vector2 SpecialTutorialTrigger::GestureStart() const {
    const Ref<SceneObject> start = AimsLikeSlingshot() ? handStartSlingshotTransform : handStartDragToAimTransform;
    // The hero stands in for a start that isn't set; callers have to make sure that he is there.
    return start ? start->Position() : tutorializedHeroAI->object->Position();
}

Routine SpecialTutorialTrigger::ShowTapTheSpecialButton() {
    SelectHero();
    co_await CameraMove();
    // With the joystick the camera stays where it is; otherwise the next CameraMove waits for the
    // move begun here.
    if (Focus() && tutorializedHeroAI && !TargetingToolBehaviour::AimsBy(Data::SKILL_AIM_CONTROL::JOYSTICK))
        CameraZoom::SharedInstance->MoveCameraToPosition(Focus(), tutorializedHeroAI->object, 1);
    co_await CameraMove();
    const auto buttons = SpecialSkillsUIControl::SharedInstance->specialsSkillsUI;
    // The hero is selected and the button set to learning before each tap, so a change in between
    // lasts one round at most.
    co_await TapRhythm(HudHand(), Slot().Of(buttons->special1GO, buttons->special2GO), [&] {
        SelectHero();
        buttons->StartLearning(Slot());
    });
}

Routine SpecialTutorialTrigger::ShowClickAndDragAimControl() {
    const Ref<HandCursor> hand = handCursorGO->Get<HandCursor>();
    handCursorGO->SetActive(true);
    while (tutorializedHeroAI) {
        hand->OnRelease();
        handCursorGO->SetPosition(GestureStart());
        co_await RealSeconds(0.5);
        hand->OnTap();
        // One tool serves at a time, so one that is there already is used as it is.
        if (tutorializedHeroAI && !TargetingToolBehaviour::SharedInstance)
            tutorializedHeroAI->GetHeroWeaponHandler()->CreateTargetingTool();
        co_await RealSeconds(0.25);
        co_await ShowSlingshotAction(2.5f);
        ClickManager::SharedInstance->DeleteTargetingToolIfExist();
    }
}

// The hand pulls a little beside the mark, and then swings onto it.
Routine SpecialTutorialTrigger::ShowSlingshotAction(float duration) {
    constexpr float reach = 0.6f, degreesOff = -20;
    if (!Focus() || !tutorializedHeroAI) co_return;
    const Vector2 start = GestureStart(), way = Vector2(Focus()->Position()) - start;
    // With the start at (0, 0) and the mark at (10, 0) the hand goes to (6, 0), or to (-6, 0) for
    // a slingshot, which is pulled away from its mark.
    const Vector2 pull = (AimsLikeSlingshot() ? -way : way) * reach;
    // In the first half the pull grows to its full length, 20 degrees off.
    co_await Tween(duration / 2, Clock::Real,
                   [&](float share) { AimWithHand(start + Rotated(pull, degreesOff) * share); });
    // In the second half the length stays and the angle closes, from -20 degrees over -10 at half
    // the share to 0.
    co_await Tween(duration / 2, Clock::Real,
                   [&](float share) { AimWithHand(start + Rotated(pull, degreesOff * (1 - share))); });
}

void SpecialTutorialTrigger::AimWithHand(Vector2 position) {
    handCursorGO->SetPosition(position);
    const Ref<TargetingToolBehaviour> tool = TargetingToolBehaviour::SharedInstance;
    if (tool && tutorializedHeroAI) tool->DoTargeting(tutorializedHeroAI->GetSelectionPivotPoint(), position);
}

}  // namespace GVLEngine::PlayState::Events
