/*
 * Points the player at one HUD control and watches, frame by frame, whether it has been used.
 * Activation finds the control for the chosen mode, then either shuts the other controls and
 * starts a tapping hand, or sets up the hints for a special. From then on the completion check
 * asks the mode's teaching method for a verdict, closes the lesson on a yes, and keeps label and
 * hint on the control. Progress with the specials lives in flags and counters of the HUD's special
 * controls, which the teaching methods read and partly write; a completion trigger can end most
 * modes early.
 */
#include "game/battle/scripting/tutorials/UIButtonTutorialTrigger.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "engine/input/Pointer.h"
#include "engine/ui/controls/Toggle.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/hud/HeroUIControl.h"
#include "game/battle/control/hud/Menus.h"
#include "game/battle/control/hud/SpecialSkillsUIControl.h"
#include "game/battle/control/hud/TeamSelectButtonControl.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/scripting/tutorials/Hands.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/data/DataManager.h"
#include "game/data/units/TeamData.h"

#include <algorithm>

namespace GVLEngine::PlayState::Events {

using Entity::Hero::HeroAIBehaviour;
using Entity::Hero::UI::SpecialSkillsUIControl;
using Management::GUI::GUIManager;
using Management::Team::TeamController;

DERIVED_FIELDS(UIButtonTutorialTrigger, CoachedLesson, isWarriorSelect, isSpecial1, isSpecial1DragToAim,
               isSpecial1TapToShoot, isSpecial2, isSpecial2DragToAim, isSpecial2TapToShoot, isTacticalPause,
               tutorializedButtonRef, tutorialLabelRef, completionTrigger, heroName)

static Entity::Hero::UI::SpecialSkillsUI& Specials() {
    return *SpecialSkillsUIControl::SharedInstance->specialsSkillsUI;
}

static Ref<SceneObject> ButtonOf(SpecialSlot slot) { return slot.Of(Specials().special1GO, Specials().special2GO); }
static bool IsAiming() { return ClickManager::IsIn(ControlMode::DO_SPECIAL); }
static bool IsFree() { return ClickManager::IsIn(ControlMode::MOVE_YOUR_SQUAD); }

static bool IsSelected(const std::string& heroName) {
    // A hero who is not in the squad counts as not selected, so labels and hints that depend on
    // the name stay hidden.
    const Ref<SceneObject> hero = TeamController::SharedInstance->GetHeroByName(heroName);
    return hero && hero->Get<HeroAIBehaviour>()->IsSelected();
}

static bool IsAnySpecialBeingFired() {
    return std::ranges::any_of(TeamController::SharedInstance->LiveMembers(),
                               [](const auto& member) { return member.ai->isInTacticalShot; });
}

static bool HasSelectedHeroYetToTap() {
    // These counters belong to the HUD, not to this lesson. TeachTap sets both to 1 at its end,
    // after which this answers no for either hero.
    return (IsSelected("Ziro") && Specials().special2TapToShootTryoutCounterForZiro == 0) ||
           (IsSelected("Harper") && Specials().special2TapToShootTryoutCounterForHarper == 0);
}

static void ShowHint(bool shown) {
    // With the specials hidden, a request to show the hint hides it instead, so it does not float
    // over an absent button.
    if (shown && Specials().IsActive()) SpecialSkillsUIControl::SharedInstance->ShowJoystickTutorial();
    else SpecialSkillsUIControl::SharedInstance->HideJoystickTutorial();
}

static void ShutOtherControls(bool shut) {
    if (shut) CloseMenus();  // an open ring would still place things, and give the control back after that
    if (shut) ClickManager::SetControlMode(ControlMode::ON_PAUSE_GAME);
    else ClickManager::SharedInstance->GiveControlBack();
    for (const auto thumb : TeamController::SharedInstance->GetAllHeroUIControls())
        shut ? thumb->SetInactive() : thumb->SetActive();
    for (const SpecialSlot slot : {firstSpecial, secondSpecial})
        shut ? Specials().Inactivate(slot) : Specials().Activate(slot);
}

void UIButtonTutorialTrigger::OnDisable() {
    CoachedLesson::OnDisable();
    Destroy(hint);
}

bool UIButtonTutorialTrigger::CheckDependencies() {
    if (!CoachedLesson::CheckDependencies()) return false;
    if (!isWarriorSelect) return true;
    // The lesson on the squad button does not start for a squad of one, nor once its trigger has
    // been reached.
    if (DataManager::SharedInstance->TeamData()->saveables.heroes.size() == 1 || IsTriggerReached()) return false;
    // An order that it interrupted would be lost, and an aim keep the HUD away, and with it the button. The end of a
    // special's shot would open again what it shuts.
    return IsFree() && !engine::Pointer::IsHeld() && !IsAnySpecialBeingFired();
}

void UIButtonTutorialTrigger::Init() {
    SetActive(HudHand(), false);
    // Noted now: a node that completes before this one activates is gone by then.
    completionTriggerWasExists = static_cast<bool>(completionTrigger);
}

void UIButtonTutorialTrigger::OnActivated() {
    Open(longPause);
    // This has to come before the tapping hand is started, since that routine is given the
    // control. A control set in the scene takes precedence over the mode's own.
    if (!tutorializedButtonRef) tutorializedButtonRef = ControlOfMode();
    if (isWarriorSelect) {
        ShutOtherControls(true);
        StartShowTheSpecialButton();
    }
    Introduce(firstSpecial);
    Introduce(secondSpecial);
}

void UIButtonTutorialTrigger::CheckCompletion() {
    if (!IsTeaching()) return;
    coach.FollowTouch();
    // Closing does not wait for the trigger alone: a yes from the mode's own teaching method is
    // enough.
    if (Teach()) Close();
    // The control may not have had its place yet when the lesson began.
    for (const auto& pointer : {tutorialLabelRef, hint})
        if (pointer && tutorializedButtonRef) pointer->SetPosition(tutorializedButtonRef->Position());
}

void UIButtonTutorialTrigger::Complete() {
    if (const Ref<SceneObject> hero = TeamController::SharedInstance->GetHeroByName(heroName))
        hero->Get<HeroAIBehaviour>()->EndOrder();
    Destroy(tutorialLabelRef);
    StopAllRoutines();
    // Controls were shut on activation, so they are given back only if the lesson is active.
    // Otherwise completing it early would reopen controls that something else had shut.
    if (isWarriorSelect && eventStatus->isActive) {
        SetActive(HudHand(), false);
        ShutOtherControls(false);
    }
    CoachedLesson::Complete();
}

void UIButtonTutorialTrigger::StartShowTheSpecialButton() { StartRoutine(TapRhythm(HudHand(), tutorializedButtonRef)); }

Ref<SceneObject> UIButtonTutorialTrigger::ControlOfMode() const {
    if (isWarriorSelect) return TeamSelectButtonControl::SharedInstance->object;
    // If modes of both specials are set, the first special's button wins. A mode without a control
    // of its own gets none, and its label and hint are then not moved.
    for (const SpecialSlot slot : {firstSpecial, secondSpecial})
        if (TeachesButton(slot) || TeachesGesture(slot)) return ButtonOf(slot);
    return isTacticalPause ? GUIManager::SharedInstance->pauseSpeedToggle->object : nullptr;
}

void UIButtonTutorialTrigger::Introduce(SpecialSlot slot) {
    const Ref<SpecialSkillsUIControl> hints = SpecialSkillsUIControl::SharedInstance;
    if (TeachesDrag(slot)) hints->CreateJoystickTutorialForDragToAim(ButtonOf(slot));
    if (TeachesTap(slot)) hints->CreateJoystickTutorialForTapToShoot(ButtonOf(slot));
    if (TeachesButton(slot) || TeachesGesture(slot)) Specials().StartLearning(slot);
    if (!TeachesGesture(slot)) return;
    // Read after the hint has been created above; earlier, it would not yet refer to this lesson's
    // hint.
    hint = hints->joystickTutorialGO;
    // While a gesture is taught, the other special is shut: teaching the first shuts the second,
    // and the other way round. Modes that teach just the button leave both open.
    Specials().Inactivate(slot.Other());
    if (TeachesTap(slot) && slot == secondSpecial) Log::Message("Létrejött a joystick!");
}

bool UIButtonTutorialTrigger::Teach() {
    if (isWarriorSelect) {
        const auto selectAll = tutorializedButtonRef ? tutorializedButtonRef->Get<TeamSelectButtonControl>() : nullptr;
        // The squad button counts as learned once it has been clicked or the trigger is reached.
        // Returning here keeps the special and pause modes from running as well.
        return (selectAll && selectAll->isClickedAlready) || IsTriggerReached();
    }
    for (const SpecialSlot slot : {firstSpecial, secondSpecial}) {
        if (TeachesButton(slot) && TeachButton(slot)) return true;
        if ((TeachesDrag(slot) && TeachDrag(slot)) || (TeachesTap(slot) && TeachTap(slot))) {
            // The hint goes as soon as the gesture is learned.
            SpecialSkillsUIControl::SharedInstance->KillJoystickTutorial();
            return true;
        }
    }
    if (!isTacticalPause) return false;
    SetActive(tutorialLabelRef, true);
    // The pause mode ignores the completion trigger; it ends when the toggle is on.
    return GUIManager::SharedInstance->pauseSpeedToggle->IsOn();
}

bool UIButtonTutorialTrigger::TeachButton(SpecialSlot slot) {
    // The label asks for the named hero to be selected, but the verdict below does not: a click
    // counts whichever hero is selected.
    SetActive(tutorialLabelRef, !IsAiming() && Specials().IsActive() && IsSelected(heroName));
    return slot.Of(Specials().special1AlreadyClicked, Specials().special2AlreadyClicked) || IsTriggerReached();
}

// The first special is practised until the completion trigger ends it; of the second, one try is enough.
bool UIButtonTutorialTrigger::TeachDrag(SpecialSlot slot) {
    bool& learned = slot.Of(Specials().special1DragToAimLearned, Specials().special2DragToAimLearned);
    // The first special leaves the counter at 0, so the test for one try below cannot pass for it
    // and the trigger has to end the practice.
    if (IsAiming() && slot == secondSpecial) ++tryoutCounter;
    SetActive(tutorialLabelRef, !IsAiming());
    ShowHint(IsFree() && (slot == firstSpecial || IsSelected(heroName)));
    // The try counts when the aiming is over. After 30 frames of aiming the counter is 30, but the
    // mode is not free yet; the first free frame afterwards marks the drag as learned.
    if ((IsFree() && tryoutCounter >= 1) || IsTriggerReached()) learned = true;
    return learned;
}

bool UIButtonTutorialTrigger::TeachTap(SpecialSlot slot) {
    bool& learned = slot.Of(Specials().special1TapToShootLearned, Specials().special2TapToShootLearned);
    SetActive(tutorialLabelRef, !IsAiming());
    if (IsAiming()) {
        // Frames are counted here, not taps, for either special. One frame of aiming leaves the
        // counter at 1 and the practice goes on; a second, in the same aiming or a later one,
        // makes it 2, and the next free frame ends it.
        ++tryoutCounter;
    } else {
        if (slot == secondSpecial) Log::Message(IsFree() ? "Látszik is a joystick!" : "NEM Látszik is a joystick!");
        ShowHint(IsFree() && (slot == firstSpecial || HasSelectedHeroYetToTap()));
    }
    if ((IsFree() && tryoutCounter >= 2) || IsTriggerReached()) learned = true;
    if (learned && slot == secondSpecial) {
        // Both heroes are marked as having tried, whichever of them did it, so the hint is not
        // asked for again on behalf of the other.
        Specials().special2TapToShootTryoutCounterForZiro = Specials().special2TapToShootTryoutCounterForHarper = 1;
        Log::Message("TÖRÖLVE is a joystick!");
    }
    return learned;
}

}  // namespace GVLEngine::PlayState::Events
