/*
 * Turns touches on the two special buttons into shots, aiming or planned shots of the shown hero,
 * and draws the buttons' cooldowns each late frame. Both buttons share one set of methods, in
 * which a SpecialSlot picks the fields of the first or the second. An accepted press sets
 * isDragWasStartedCorrectly; a drag that then opens the joystick also sets
 * isDragStartedInCorrectControlMode, and its end fires or cancels. Release and tap go through
 * EndPress, which resets the toggle and hides the joystick. In tactical mode presses are refused,
 * and the change of the toggle does the work instead.
 */
#include "game/battle/control/hud/SpecialSkillsUI.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "engine/input/Pointer.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScreenView.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Toggle.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/hud/Menus.h"
#include "game/battle/control/hud/SpecialSkillsUIControl.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/input/IE_DoSpecial.h"
#include "game/battle/control/input/IE_DoSpecialTutorial.h"
#include "game/battle/control/input/IE_MoveYourSqadDrag.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/scripting/tutorials/SpecialTutorialTrigger.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/battle/units/weapons/TargetingToolBehaviour.h"
#include "game/battle/units/weapons/WeaponObject.h"
#include "game/data/units/HeroData.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine::Entity::Hero::UI {

using PlayState::Events::ClickManager;
using PlayState::Events::ControlMode;
using PlayState::Events::TapStatus;
using PlayState::Management::GUI::GUIManager;
using PlayState::Management::Team::TeamController;

FIELDS(SpecialSkillsUI, special1GO, special1DisabledGO, special1FlashGO, special2GO, special2DisabledGO,
       special2FlashGO, special1, special2, special1ReloadProgress, special2ReloadProgress, special1CounterTxt,
       special2CounterTxt, special1Learned, special2Learned, remotedSpecial1, remotedSpecial2, special1AlreadyClicked,
       special2AlreadyClicked, special1DragToAimLearned, special2DragToAimLearned, special1TapToShootLearned,
       special2TapToShootLearned, special2TapToShootTryoutCounterForZiro, special2TapToShootTryoutCounterForHarper)
OPERATIONS(SpecialSkillsUI, OnClickSpecial1, PointerDownSpecial1, PointerUpSpecial1, PointerClickSpecial1,
           BeginDragSpecial1, OnDragSpecial1, EndDragSpecial1, OnClickSpecial2, PointerDownSpecial2, PointerUpSpecial2,
           PointerClickSpecial2, BeginDragSpecial2, OnDragSpecial2, EndDragSpecial2)

namespace {

constexpr SpecialSlot bothSlots[] = {firstSpecial, secondSpecial};

// All three are about the shown hero, and answer none without one.
Ref<HeroAIBehaviour> ShownHero() {
    return SpecialSkillsUIControl::SharedInstance ? SpecialSkillsUIControl::SharedInstance->heroAI : nullptr;
}

Ref<HeroWeaponHandler> Weapons() {
    return ShownHero() ? SpecialSkillsUIControl::SharedInstance->heroWeaponHandler : nullptr;
}

// Null without a shown hero, which lets callers test the weapon alone.
Shared<WeaponObject> WeaponIn(SpecialSlot slot) { return Weapons() ? slot.WeaponOf(*Weapons()) : nullptr; }

bool IsReady(SpecialSlot slot) { return Weapons() && Weapons()->CheckIfCanAttack(slot.Definition(), false); }

// Any selected weapon other than the base one counts as aiming.
bool IsAiming() { return Weapons() && Weapons()->selectedWeapon != Weapons()->baseWeaponObject; }

bool IsSelected(const std::string& heroName) {
    const Ref<TeamController> squad = TeamController::SharedInstance;
    const Ref<SceneObject> hero = squad ? squad->GetHeroByName(heroName) : nullptr;
    return hero && hero->Get<HeroAIBehaviour>()->IsSelected();
}

}  // namespace

void SpecialSkillsUI::OnLateFrame() {
    for (const SpecialSlot slot : bothSlots) ShowState(slot);
}

// Hidden buttons hear nothing more of a touch that began on them.
void SpecialSkillsUI::OnDisable() {
    // Without an accepted press the toggles are left alone, since in tactical mode they mark a
    // planned shot.
    if (isDragWasStartedCorrectly)
        for (const SpecialSlot slot : bothSlots) ToggleOf(slot)->SetSilently(false);
    isDragged = isDragWasStartedCorrectly = false;
    // The flag is cleared even if the control is already gone. Only a drag that opened the
    // joystick has a joystick to hide and an aim to cancel, and an EndDragSpecial that still
    // arrives will find nothing to do.
    if (!std::exchange(isDragStartedInCorrectControlMode, false) || !SpecialSkillsUIControl::SharedInstance) return;
    SpecialSkillsUIControl::SharedInstance->HideJoystick();
    CancelAiming();
}

void SpecialSkillsUI::ShowState(SpecialSlot slot) {
    const Shared<WeaponObject> weapon = WeaponIn(slot);
    if (!weapon) return;
    const int secondsLeft = weapon->GetCooldownStatus();
    slot.Of(special1ReloadProgress, special2ReloadProgress)->fill = weapon->GetCooldownFillAmount();
    slot.Of(special1CounterTxt, special2CounterTxt)->text = secondsLeft > 0 ? std::to_string(secondsLeft) : "";
    // A slot that was switched off is skipped, or its finished cooldown would enable it again in
    // the next frame.
    if (!slot.Of(remotedSpecial1, remotedSpecial2)) ToggleOf(slot)->interactable = IsReady(slot);
    // Outside tactical mode the toggle belongs to the running touch, which PointerDownSpecial
    // switches on and EndPress off. Setting it here would undo that in the middle of a press.
    if (!GUIManager::IsTacticalModeOn()) return;
    // What is still being aimed counts as planned, so that a second tap calls it off.
    const auto planned = IsAiming() ? Weapons()->selectedWeapon : ShownHero()->weaponLinkedToDraggableAim;
    ToggleOf(slot)->SetSilently(planned == weapon);
}

void SpecialSkillsUI::Draw() {
    for (const SpecialSlot slot : bothSlots) {
        const bool isLearned = slot.Of(special1Learned, special2Learned);
        SetActive(slot.Of(special1GO, special2GO), isLearned);
        SetActive(slot.Of(special1FlashGO, special2FlashGO), isLearned);
        SetActive(slot.Of(special1DisabledGO, special2DisabledGO), !isLearned);
    }
}

void SpecialSkillsUI::Redraw() {
    const Ref<HeroData> data = ShownHero() ? SpecialSkillsUIControl::SharedInstance->heroData : nullptr;
    // A mechanic keeps the pictures the toggles already have.
    if (!data || data->heroType == HeroType::MECHANIC) return;
    for (const SpecialSlot slot : bothSlots) {
        ToggleOf(slot)->background->picture = slot.Of(data->managerIconSpecial1Off, data->managerIconSpecial2Off);
        ToggleOf(slot)->mark->picture = slot.Of(data->managerIconSpecial1On, data->managerIconSpecial2On);
    }
}

bool SpecialSkillsUI::CanUseSkill() {
    const Ref<HeroAIBehaviour> hero = ShownHero();
    if (!hero) return false;
    // Done before the checks below, so the menus close even when the answer is no because of
    // panic, a turret or tactical mode. Without a shown hero they stay open.
    CloseMenus();
    return !hero->IsInPanic() && !hero->IsSittingInTurret() && !GUIManager::IsTacticalModeOn();
}

void SpecialSkillsUI::StartLearning(SpecialSlot slot) {
    // Redraws only when the skill was not yet learned; repeated calls change nothing.
    if (!std::exchange(slot.Of(special1Learned, special2Learned), true)) Draw();
}

void SpecialSkillsUI::Activate(SpecialSlot slot) { SetRemoted(slot, false); }
void SpecialSkillsUI::Inactivate(SpecialSlot slot) { SetRemoted(slot, true); }

void SpecialSkillsUI::SetRemoted(SpecialSlot slot, bool remoted) {
    ToggleOf(slot)->SetSilently(false);
    // Takes effect at once. For a slot that is switched on, the next ShowState narrows this again
    // to whether the weapon is ready.
    ToggleOf(slot)->interactable = !remoted;
    slot.Of(remotedSpecial1, remotedSpecial2) = remoted;
}

void SpecialSkillsUI::SlingshotAndDragAim(SpecialSlot slot) {
    const Ref<ClickManager> input = ClickManager::SharedInstance;
    if (ClickManager::IsIn(ControlMode::ON_SPECIAL_TUTORIAL)) {
        const auto lesson = input->heroSpecialTutorialTrigger;
        // A lesson accepts only the special it is about. A press on the other one makes no sound
        // and is not noted as clicked.
        if (!lesson || lesson->specialType != slot.Definition()) return;
        slot.Of(special1AlreadyClicked, special2AlreadyClicked) = true;
        PlayUISound("HeroUIButtonClick");
        input->inputEventsDoSpecialTutorial->OnClickSpecial(slot);
    } else if (ClickManager::IsIn(ControlMode::DO_SPECIAL)) {
        PlayUISound("HeroUIButtonClick");
        input->inputEventsDoSpecial->OnClickSpecial(slot);
    } else if (ClickManager::IsIn(ControlMode::MOVE_YOUR_SQUAD) && input->isDragMoveStyleOn) {
        PlayUISound("HeroUIButtonClick");
        input->inputEventsMoveYourSqadDrag->OnClickSpecial(slot);
    }
}

// ---- press, release and tap

void SpecialSkillsUI::OnClickSpecial(SpecialSlot slot) {
    // In tactical mode the changed toggle is the command itself. Otherwise it is a side effect of
    // a press or its end, and is only noted as a click.
    if (GUIManager::IsTacticalModeOn()) {
        SlingshotAndDragAim(slot);
    } else {
        slot.Of(special1AlreadyClicked, special2AlreadyClicked) = true;
        const Ref<ClickManager> input = ClickManager::SharedInstance;
        if (input && input->isDragMoveStyleOn) PlayUISound("HeroUIButtonClick");
    }
    isDragWasStartedCorrectly = false;
}

void SpecialSkillsUI::PointerDownSpecial(SpecialSlot slot) {
    // Cleared before the checks, so that a refused press does not inherit the mark from an earlier
    // lesson.
    isLessonPress = false;
    if (!CanUseSkill() || !ToggleOf(slot)->interactable || !IsReady(slot)) return;
    Log::Message("PointerDown()");
    ClickManager::ClaimTouch();
    ToggleOf(slot)->Set(true);
    // Has to follow the switching of the toggle: that change is bound to OnClickSpecial, which
    // clears this flag. In the other order the press would count as refused and MayAim would turn
    // down the drag.
    isDragWasStartedCorrectly = true;
    isLessonPress = ClickManager::IsIn(ControlMode::ON_SPECIAL_TUTORIAL);
    // A lesson reacts to the press itself. PointerClickSpecial therefore skips the shot for the
    // same touch.
    if (isLessonPress) SlingshotAndDragAim(slot);
}

void SpecialSkillsUI::PointerUpSpecial(SpecialSlot slot) {
    if (slot == secondSpecial) Log::Message("PointerUpSpecial2()");
    // An accepted press is ended even if the hero has meanwhile panicked or the tactical pause has
    // begun; otherwise the toggle and the joystick would stay on.
    if (!CanUseSkill() && !isDragWasStartedCorrectly) return;
    if (std::exchange(isDragged, false) && slot == firstSpecial) Log::Message("PointerUp()");
    EndPress(slot);
}

// The toggle has flipped by now.
void SpecialSkillsUI::PointerClickSpecial(SpecialSlot slot) {
    if (slot == firstSpecial) Log::Message("PointerClickSpecial1()");
    // In tactical mode the flipped toggle has already planned the shot through OnClickSpecial, and
    // EndPress would switch it again.
    if (GUIManager::IsTacticalModeOn() || !ToggleOf(slot)->interactable) return;
    if (CanUseSkill() && !isLessonPress && IsReady(slot) && ClickManager::IsIn(ControlMode::MOVE_YOUR_SQUAD))
        ShootByTap(slot);
    EndPress(slot);
}

void SpecialSkillsUI::ShootByTap(SpecialSlot slot) {
    // The first special fires by tap only once aiming it by drag has been learned; the second has
    // no such condition.
    if (slot == firstSpecial && !special1DragToAimLearned) return;
    ClickManager::SharedInstance->inputEventsMoveYourSqadDrag->TryShotSpecialBySingleTap(slot);
    if (slot == firstSpecial) return;
    if (IsSelected("Ziro")) ++special2TapToShootTryoutCounterForZiro;
    if (IsSelected("Harper")) ++special2TapToShootTryoutCounterForHarper;
    // Counts taps with either hero, whether or not a shot came of them. From 0 and 0, a tap with
    // Ziro gives 1 and 0, and one with Harper then 1 and 1, which completes the lesson. From the
    // default 1 and 1, the first tap completes it.
    if (special2TapToShootTryoutCounterForZiro > 0 && special2TapToShootTryoutCounterForHarper > 0)
        special2TapToShootLearned = true;
}

void SpecialSkillsUI::EndPress(SpecialSlot slot) {
    ToggleOf(slot)->Set(false);
    SpecialSkillsUIControl::SharedInstance->HideJoystick();
    isDragWasStartedCorrectly = false;
}

// ---- the joystick

// Between the lessons on dragging and on tapping, only the tap works.
bool SpecialSkillsUI::MayAim(SpecialSlot slot) {
    // Aiming is blocked only while dragging is learned and tapping is not. With neither or both
    // learned, the drag is allowed.
    const bool isTapBeingTaught = slot.Of(special1DragToAimLearned, special2DragToAimLearned) &&
                                  !slot.Of(special1TapToShootLearned, special2TapToShootLearned);
    return isDragWasStartedCorrectly && !isTapBeingTaught && IsReady(slot);
}

void SpecialSkillsUI::BeginDragSpecial(SpecialSlot slot) {
    const Shared<WeaponObject> weapon = WeaponIn(slot);
    if (!CanUseSkill() || !weapon || !ToggleOf(slot)->interactable) return;
    if (weapon->weaponData->weaponType == WeaponType::MELEE || !weapon->weaponData->hasTargetTool) return;
    // Sounds before the last checks, so a drag that may not aim is heard as well.
    PlayUISound("TapOutpostMenu");
    if (!MayAim(slot) || !ClickManager::IsIn(ControlMode::MOVE_YOUR_SQUAD)) return;

    const Ref<ClickManager> input = ClickManager::SharedInstance;
    input->mouseStartPos2D = engine::ScreenView::ToWorld(engine::Pointer::ScreenPosition());
    SpecialSkillsUIControl::SharedInstance->ShowJoystick(input->mouseStartPos2D.x, input->mouseStartPos2D.y);
    isDragged = isDragStartedInCorrectControlMode = true;
    if (slot == firstSpecial) Log::Message("Eddig jó");
    // The drag starts in MOVE_YOUR_SQUAD, yet OnDragSpecial and EndDragSpecial act only in
    // DO_SPECIAL, so the mode must have changed by then. The start position is stored before this
    // call and tapStatus set after it.
    input->inputEventsMoveYourSqadDrag->OnClickSpecial(slot);
    input->tapStatus = TapStatus::DRAG_SPECIAL_WITH_JOYSTIC;
}

void SpecialSkillsUI::OnDragSpecial(SpecialSlot slot) {
    const auto trace = [slot](const char* text) {
        if (slot == firstSpecial) Log::Message(text);
    };
    trace("OnDragSpecial1()");
    if (!CanUseSkill() || !ToggleOf(slot)->interactable || !MayAim(slot)) return;
    trace("OnDrag()");
    // A drag whose start was refused stays without effect, even if the control mode fits by now.
    if (!isDragStartedInCorrectControlMode) return;
    trace("isDragStartedInCorrectControlMode");
    if (!ClickManager::IsIn(ControlMode::DO_SPECIAL)) return;
    trace("ControlMode.DO_SPECIAL");
    // Marks the pointer as held and the touch as a joystick drag, renewed with each movement.
    ClickManager::SharedInstance->isMousePressed = true;
    ClickManager::SharedInstance->tapStatus = TapStatus::DRAG_SPECIAL_WITH_JOYSTIC;
}

void SpecialSkillsUI::EndDragSpecial() {
    // Lets only a drag that opened the joystick through, and only once. After OnDisable has
    // cancelled the aiming, a late end of the drag stops here.
    if (!std::exchange(isDragStartedInCorrectControlMode, false)) return;
    const Ref<ClickManager> input = ClickManager::SharedInstance;
    input->tapStatus = TapStatus::NONE;
    isDragged = isDragWasStartedCorrectly = false;
    // A touch that was lost, rather than lifted, cancels the shot, as does a hero who can no
    // longer act.
    const bool mayFire = CanUseSkill() && ClickManager::IsIn(ControlMode::DO_SPECIAL) && !engine::Pointer::WasLost();
    if (!mayFire) return CancelAiming();
    // No frame has aimed yet at where a flick ends.
    input->actualMousePosition = engine::ScreenView::ToWorld(engine::Pointer::ScreenPosition());
    // Passes the end point on before the tool is asked to fire.
    input->inputEventsDoSpecial->OnDragSpecial();
    // Without a targeting tool nothing can be fired, so the weapon goes back to the base one.
    if (const Ref<TargetingToolBehaviour> tool = TargetingToolBehaviour::SharedInstance) tool->TryDoSpecial();
    else CancelAiming();
}

void SpecialSkillsUI::CancelAiming() {
    const Ref<ClickManager> input = ClickManager::SharedInstance;
    // With the base weapon selected there is nothing to call off, so repeated calls do no harm.
    if (!input || !IsAiming()) return;
    if (ClickManager::IsIn(ControlMode::DO_SPECIAL)) return Weapons()->SwitchToBase(ControlMode::MOVE_YOUR_SQUAD, true);
    // A window gives the aiming back when it closes. A cinematic does not, and keeps the input until it ends.
    if (!ClickManager::IsScripted()) return;
    input->DeleteTargetingToolIfExist();
    // Hands back the mode that is already set, so the script keeps control of the input and only
    // the weapon changes.
    Weapons()->SwitchToBase(input->controlMode, false);
}

}  // namespace GVLEngine::Entity::Hero::UI
