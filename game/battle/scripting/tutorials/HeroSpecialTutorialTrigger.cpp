/*
 * Shows the HUD's hand at the button of a special, and on request plays the aiming gesture with a
 * real targeting tool. The button stays locked until the hint has waited for the camera; then
 * Refresh keeps the hand on it, except while the gesture moves the hand itself. Each round of the
 * gesture creates a tool, pulls it away from the focus object and kills it again. Complete puts
 * the weapon, the hand and the input back before the base class finishes.
 */
#include "game/battle/scripting/tutorials/HeroSpecialTutorialTrigger.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/ui/controls/Toggle.h"
#include "game/battle/control/hud/SpecialSkillsUIControl.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/scripting/tutorials/Hands.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/battle/units/weapons/TargetingToolBehaviour.h"
#include "game/startup/ui/Tween.h"

namespace GVLEngine::PlayState::Events {

using Entity::Hero::TargetingToolBehaviour;
using Entity::Hero::UI::SpecialSkillsUIControl;

DERIVED_FIELDS(HeroSpecialTutorialTrigger, SpecialLesson, focusObjectRef)
OPERATIONS(HeroSpecialTutorialTrigger, StartShowTheSpecialButton, StartShowClickAndDragAimControl,
           StopShowClickAndDragAimControl, PauseTutorial, ResumeTutorial, DeleteTargetingToolIfExist)

void HeroSpecialTutorialTrigger::Refresh() {
    SpecialLesson::Refresh();
    if (IsRunning() && HudHand() && HudHand()->IsActiveSelf() && !gesture.IsRunning()) PointAtButton();
}

void HeroSpecialTutorialTrigger::CheckCompletion() {
    if (IsGoalReached()) Complete();
}

void HeroSpecialTutorialTrigger::Complete() {
    // The weapon handler is reached through the tool, so this comes before the tool is killed
    // below.
    if (targetingToolBehaviour)
        targetingToolBehaviour->GetHeroWeaponHandler()->SwitchToBase(ControlMode::MOVE_YOUR_SQUAD, true);
    if (eventStatus->isActive) {
        StopShowClickAndDragAimControl();
        ClickManager::SharedInstance->ClearTutorialEvent();
    }
    SpecialLesson::Complete();
}

void HeroSpecialTutorialTrigger::StartShowTheSpecialButton() {
    if (IsGoalPending() && HudHand()) StartRoutine(ShowTapTheSpecialButton());
}

void HeroSpecialTutorialTrigger::StartShowClickAndDragAimControl() {
    if (!HudHand() || !focusObjectRef) return;
    HudHand()->SetActive(true);
    // A hint that still waits for the camera would otherwise put the hand on the button in the
    // middle of the gesture.
    StopAllRoutines();
    gesture = StartRoutine(ShowClickAndDragAimControl());
}

void HeroSpecialTutorialTrigger::StopShowClickAndDragAimControl() {
    StopAllRoutines();
    SetActive(HudHand(), false);
    DeleteTargetingToolIfExist();
}

void HeroSpecialTutorialTrigger::DeleteTargetingToolIfExist() {
    if (targetingToolBehaviour) targetingToolBehaviour->Kill();
}

Ref<Toggle> HeroSpecialTutorialTrigger::TaughtButton() const {
    return SpecialSkillsUIControl::SharedInstance->specialsSkillsUI->ToggleOf(Slot());
}

void HeroSpecialTutorialTrigger::SetButtonUsable(bool usable) { TaughtButton()->interactable = usable; }

void HeroSpecialTutorialTrigger::PointAtButton() {
    HudHand()->SetPosition(TaughtButton()->object->Position() + Vector3{0.5f, -0.5f, 0});
}

void HeroSpecialTutorialTrigger::Press(bool pressed) {
    if (const auto animator = HudHand()->GetInChildren<AnimationMachine>()) animator->SetBool("OnPress", pressed);
    AnimateHudHand(pressed ? "Tap" : "Release");
}

Routine HeroSpecialTutorialTrigger::ShowTapTheSpecialButton() {
    // The second wait catches a move that follows on the first; with the camera at rest the two
    // take a frame each.
    co_await CameraMove();
    co_await CameraMove();
    HudHand()->SetActive(true);
    AnimateHudHand("ShowTap");
    PointAtButton();
    SetButtonUsable(true);
}

Routine HeroSpecialTutorialTrigger::ShowClickAndDragAimControl() {
    while (tutorializedHeroAI) {
        Press(false);
        co_await HoldOnHero();
        Press(true);
        if (tutorializedHeroAI && !targetingToolBehaviour)
            if (const Ref<SceneObject> tool = tutorializedHeroAI->GetHeroWeaponHandler()->CreateTargetingTool())
                targetingToolBehaviour = tool->Get<TargetingToolBehaviour>();
        co_await HoldOnHero();
        co_await PullAway();
        DeleteTargetingToolIfExist();
    }
}

Routine HeroSpecialTutorialTrigger::HoldOnHero() {
    // The share is not used: the tween serves as a timer of half a second that keeps the hand on a
    // hero who moves.
    co_await Tween(0.5f, Clock::Real, [this](float) {
        if (tutorializedHeroAI) HudHand()->SetPosition(tutorializedHeroAI->object->Position());
    });
}

Routine HeroSpecialTutorialTrigger::PullAway() {
    for (float elapsed = 0; elapsed < 3 && tutorializedHeroAI && focusObjectRef; elapsed += Time::UnscaledFrame()) {
        // The end mirrors the focus in the hero: with the hero at (2, 0) and the focus at (5, 0)
        // it is (-1, 0).
        const Vector2 hero = tutorializedHeroAI->object->Position(), end = hero + (hero - focusObjectRef->Position());
        // It starts from where the hand is now, so the share is of the way still left: after 1.8
        // seconds a fifth of it in one frame.
        const Vector2 position = Lerp(Vector2(HudHand()->Position()), end, elapsed / 9);
        HudHand()->SetPosition(position);
        if (targetingToolBehaviour)
            targetingToolBehaviour->DoTargeting(tutorializedHeroAI->GetSelectionPivotPoint(), position);
        co_await NextFrame();
    }
}

}  // namespace GVLEngine::PlayState::Events
