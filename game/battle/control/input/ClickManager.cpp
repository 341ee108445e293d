/*
 * Takes the pointer once a frame and passes its press, hold and release to the handler that the
 * control mode selects. The `SwitchTo...` methods prepare a mode, with its HUD, game speed and
 * camera, and set the mode last; the `Leave...` methods undo this. Mode changes made here go
 * through `SetControlMode`, which writes to the mode kept by `PausingWindow`. Handlers read and
 * change the shared fields of the touch, which the casts fill and `ClearPointerState` empties.
 * After the frame, `OnLateFrame` ends a touch that nobody has ended and moves a following camera.
 */
#include "game/battle/control/input/ClickManager.h"

#include "engine/core/Log.h"
#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/input/Pointer.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/render/Camera.h"
#include "game/battle/control/camera/CameraZoom.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/hud/GameSpeed.h"
#include "game/battle/control/input/IE_DoSpecial.h"
#include "game/battle/control/input/IE_DoSpecialTutorial.h"
#include "game/battle/control/input/IE_DoSupplyUsageTutorial.h"
#include "game/battle/control/input/IE_MoveYourSqad.h"
#include "game/battle/control/input/IE_MoveYourSqadDrag.h"
#include "game/battle/control/input/IE_OnDialogue.h"
#include "game/battle/control/input/IE_OnOutpostUsage.h"
#include "game/battle/control/input/IE_OnPowerUpUsage.h"
#include "game/battle/control/input/IE_OnWindowOpened.h"
#include "game/battle/control/input/TimerBar.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/control/tactical/IE_MoveYourSqadDragTactics.h"
#include "game/battle/control/windows/PausingWindow.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/battle/units/weapons/TargetingToolBehaviour.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine::PlayState::Events {

using engine::Layers;
using engine::Physics;
using engine::Pointer;
using Entity::Hero::Weapon::TargetingToolBehaviour;
using Management::GUI::GUIManager;
using Management::MapDataManager;
using Management::Team::TeamController;
using enum ControlMode;

ENUM(ControlMode, MOVE_YOUR_SQUAD, DO_SPECIAL, ON_WINDOW_OPENED, ON_DIALOGUE, ON_SPECIAL_TUTORIAL,
     ON_SUPPLY_USAGE_TUTORIAL, ON_OUTPOST_USAGE, ON_CINEMATIC, ON_POWERUP_USAGE, ON_PAUSE_GAME, ON_PLAY_SUPPLY_RUN)
FIELDS(ClickManager, isDragMoveStyleOn, minTimeToClick, maxTimeToClick, isdebug, mainCamera, teamControlUI,
       specialTimeBarReference, teamSelector)

Ref<ClickManager> ClickManager::SharedInstance;

// Needs a living `GUIManager`, so the methods that use it can run only while the battle's HUD
// exists.
static GUIManager& Hud() { return *GUIManager::SharedInstance; }

void ClickManager::OnWake() {
    BecomeShared(SharedInstance, this);
    inputEventsMoveYourSqad = Get<IE_MoveYourSqad>();
    inputEventsMoveYourSqadDrag = Get<IE_MoveYourSqadDrag>();
    inputEventsMoveYourSqadDragTactics = Get<IE_MoveYourSqadDragTactics>();
    inputEventsDoSpecial = Get<IE_DoSpecial>();
    inputEventsDoSpecialTutorial = Get<IE_DoSpecialTutorial>();
    inputEventsDoSupplyUsageTutorial = Get<IE_DoSupplyUsageTutorial>();
    inputEventsOnDialogue = Get<IE_OnDialogue>();
    inputEventsOnWindowOpened = Get<IE_OnWindowOpened>();
    inputEventsOnOutpostUsage = Get<IE_OnOutpostUsage>();
    inputEventsOnPowerUpUsage = Get<IE_OnPowerUpUsage>();
}

void ClickManager::OnFrame() {
    // Kept up to date even when the pause button or a missing handler ends the frame early.
    actualMousePosition = mainCamera->ScreenToWorld(Pointer::ScreenPosition());
    if (Hud().pauseButtonDown) return;
    // A cinematic has no handler that could see the release, so the touch is cleared here.
    if (controlMode == ON_CINEMATIC && Pointer::WentUp()) ClearPointerState();
    const bool isAimOver = controlMode == MOVE_YOUR_SQUAD || controlMode == ON_SPECIAL_TUTORIAL;
    // Repeated each frame in these modes, so a tool left over from an aim does not outlive it. The
    // call itself spares the tool in tactical mode.
    if (isAimOver && !MapDataManager::IsSupplyRun()) DeleteTargetingToolIfExist();

    const Ref<InputEventHandler> handler = Handler();
    if (!handler) return;
    if (Pointer::WentDown()) {
        // The finger may have moved since it went down. If it touched at (2, 3) and is at (4, 3)
        // by now, the press is handled at (2, 3), and the hold and the release at (4, 3).
        const Vector2 now = std::exchange(actualMousePosition, mainCamera->ScreenToWorld(Pointer::PressPosition()));
        handler->OnMouseJustPressed();
        actualMousePosition = now;
    }
    // Called whether or not a finger is down, so handlers must check for themselves. A tap that
    // begins and ends within one frame still gets press, hold and release in this order, all from
    // the same handler, even if the press changes the mode.
    handler->OnMousePressed();
    if (Pointer::WentUp()) handler->OnMouseJustReleased();
}

Ref<InputEventHandler> ClickManager::Handler() const {
    // Asked before the supply run, so that power-ups can be placed there too; otherwise a supply
    // run handles touches only in `MOVE_YOUR_SQUAD`.
    if (controlMode == ON_POWERUP_USAGE) return inputEventsOnPowerUpUsage;
    if (MapDataManager::IsSupplyRun())
        return controlMode == MOVE_YOUR_SQUAD ? inputEventsMoveYourSqadDragTactics : nullptr;
    switch (controlMode) {
        case MOVE_YOUR_SQUAD:
            if (isDragMoveStyleOn) return inputEventsMoveYourSqadDrag;
            return inputEventsMoveYourSqad;
        case DO_SPECIAL: return inputEventsDoSpecial;
        case ON_WINDOW_OPENED: return inputEventsOnWindowOpened;
        case ON_DIALOGUE: return inputEventsOnDialogue;
        case ON_SUPPLY_USAGE_TUTORIAL: return inputEventsDoSupplyUsageTutorial;
        case ON_OUTPOST_USAGE: return inputEventsOnOutpostUsage;
        default: return nullptr;
    }
}

void ClickManager::HoldCamera() {
    // Otherwise `OnLateFrame` would put the camera back on its target in the same frame.
    cameraFollowTarget = nullptr;
    if (CameraZoom::SharedInstance) CameraZoom::SharedInstance->LetGo();
}

void ClickManager::OnLateFrame() {
    if (!Pointer::IsHeld()) EndTouchWithPointer();
    // Only x and y come from the target; the depth stays at -10.
    if (cameraFollowTarget) mainCamera->object->SetPosition({Vector2(cameraFollowTarget->Position()), -10});
}

// The mode may have changed, or the button gone, before the finger was lifted, so that nobody else has seen it.
void ClickManager::EndTouchWithPointer() {
    isMousePressed = false;
    // Other statuses are left as they are, for the handlers to judge.
    if (tapStatus == TapStatus::TAP_UI_ELEMENT) tapStatus = TapStatus::NONE;
}

// ---- the mode

void ClickManager::SetControlMode(ControlMode mode) {
    if (SharedInstance && !MapDataManager::IsDecided()) PausingWindow::BattleMode() = mode;
}

void ClickManager::GiveControlBack() {
    const ControlMode mode = PausingWindow::BattleMode();  // a window may have opened in this very frame
    if (mode != ON_DIALOGUE && mode != ON_CINEMATIC) SetControlMode(MOVE_YOUR_SQUAD);
}

// ---- aiming

void ClickManager::SwitchToDoSpecial(std::function<void()>) {
    Hud().TryHideGUI(true);
    // Drops the touch that started the aim, so that the next handler does not take it for its own.
    ClearPointerState();
    GameSpeed::SlowDown(GameSpeed::aiming);
    PlayUISound("SpecialModeOn");
    CameraZoom::SharedInstance->ZoomCameraOut(TeamController::SharedInstance->GetFirstSelectedHero());
    SetControlMode(DO_SPECIAL);
    Log::Message("DO_SPECIAL");
}

void ClickManager::LeaveDoSpecial() {
    ClearPointerState();
    // The start moves to the pointer, so that a distance measured from it begins at zero in the
    // next mode.
    mouseStartPos2D = actualMousePosition;
    ResetTime();
    KillTimerBar();
    DeleteTargetingToolIfExist();
    CameraZoom::SharedInstance->ResetCameraZoom();
    Hud().TryShowGUI();
}

void ClickManager::DeleteTargetingToolIfExist() {
    if (!GUIManager::IsTacticalModeOn()) ForceDeleteTargetingToolIfExist();
}

void ClickManager::ForceDeleteTargetingToolIfExist() {
    if (TargetingToolBehaviour::SharedInstance) TargetingToolBehaviour::SharedInstance->Kill();
}

// ---- placing

void ClickManager::SwitchToOutpostUsage(Ref<Management::GUI::Outpost::OutpostFunctionBehaviour> function) {
    // Handed over before the mode changes, so the handler knows what it places by the time it gets
    // a touch.
    inputEventsOnOutpostUsage->SetActualOutpostFunctionBehaviour(function);
    EnterPlacement(ON_OUTPOST_USAGE, &ClickManager::LeaveOutpostUsage);
}

void ClickManager::SwitchToPowerUpUsage(Ref<PowerUpThumbBehaviour> thumb) {
    inputEventsOnPowerUpUsage->actualPowerUpThumbBehaviour = thumb;
    EnterPlacement(ON_POWERUP_USAGE, &ClickManager::LeavePowerUpUsage);
}

void ClickManager::LeaveOutpostUsage() { LeavePlacement(ON_OUTPOST_USAGE, *inputEventsOnOutpostUsage); }
void ClickManager::LeavePowerUpUsage() { LeavePlacement(ON_POWERUP_USAGE, *inputEventsOnPowerUpUsage); }

void ClickManager::EnterPlacement(ControlMode mode, void (ClickManager::*leave)()) {
    // The old bar goes first: `specialTimeBar` is overwritten below, and the old one could then no
    // longer be reached through it.
    KillTimerBar();
    if (mode == ON_POWERUP_USAGE) Hud().TryHideGUIButPowerUps();
    else Hud().TryHideGUI();
    ClearPointerState();
    Hud().SetHeroUINotClickable();
    // In tactical mode there is neither a bar nor a slowdown, and so no time limit on placing.
    if (!Hud().tacticalModeOn) {
        specialTimeBar = MakeCopy(specialTimeBarReference, teamControlUI);
        // When time runs out, the placement ends by the same method as when it is left by hand:
        // `LeavePowerUpUsage` for a power-up, `LeaveOutpostUsage` for an outpost.
        specialTimeBar->Get<TimerBar>()->SetCallBackMethod([hub = Ref(this), leave] { ((*hub).*leave)(); });
        GameSpeed::SlowDown(GameSpeed::placing);
    }
    PlayUISound("SpecialModeOn");
    CameraZoom::SharedInstance->ZoomCameraOut();
    if (mode == ON_OUTPOST_USAGE || Hud().tacticalModeOn) Log::Message("ON_OUTPOST_USAGE");
    SetControlMode(mode);
}

// The timer may run out after something else has taken the mode, which then keeps it. A conversation or a cinematic
// keeps the speed, the camera and the hidden HUD as well.
void ClickManager::LeavePlacement(ControlMode mode, InputEventHandler& handler) {
    KillTimerBar();
    handler.Leave();
    Hud().TryResetHeroUIButtons();
    // Checked only now, because the bar, the handler and the hero buttons have to be put in order
    // whoever holds the mode.
    if (IsScripted()) return;
    ClearPointerState();
    ResetTime();
    CameraZoom::SharedInstance->ResetCameraZoom();
    // Compares the battle's own mode, not `controlMode`, which may belong to an open window.
    if (PausingWindow::BattleMode() == mode) SetControlMode(MOVE_YOUR_SQUAD);
    Hud().TryShowGUI();
}

void ClickManager::KillTimerBar() {
    if (specialTimeBar) specialTimeBar->Get<TimerBar>()->Kill();
}

void ClickManager::ResetTime() { GameSpeed::Reset(); }

// ---- lessons

void ClickManager::SwitchToSpecialTutorialMode(Ref<SpecialTutorialTrigger> trigger) {
    // `Handler` has nothing for `ON_SPECIAL_TUTORIAL`, so while it lasts no press, hold or release
    // is passed on.
    ClearPointerState();
    heroSpecialTutorialTrigger = trigger;
    Hud().TryResetHeroUIButtons();
    SetControlMode(ON_SPECIAL_TUTORIAL);
}

void ClickManager::SwitchToSupplyUsageTutorialMode(Ref<SupplyUsageTutorialTrigger> trigger) {
    ClearPointerState();
    supplyUsageTutorialTrigger = trigger;
    SetControlMode(ON_SUPPLY_USAGE_TUTORIAL);
}

void ClickManager::ClearTutorialEvent() {
    heroSpecialTutorialTrigger = nullptr;
    supplyUsageTutorialTrigger = nullptr;
    // The weapon handler that owns the tool is switched back first. `controlMode` is read after
    // that, so the selected hero below is switched only if the mode is still `DO_SPECIAL`.
    if (const Ref<TargetingToolBehaviour> tool = TargetingToolBehaviour::SharedInstance)
        if (const auto weapons = tool->GetHeroWeaponHandler()) weapons->SwitchToBase(MOVE_YOUR_SQUAD, true);
    // An aim has no tool until the finger moves, but has hidden the HUD and slowed the time already.
    if (const auto hero = controlMode == DO_SPECIAL ? TeamController::SharedInstance->GetFirstSelectedHero() : nullptr)
        hero->Get<Entity::Hero::HeroAIBehaviour>()->GetHeroWeaponHandler()->SwitchToBase(MOVE_YOUR_SQUAD, true);
    DeleteTargetingToolIfExist();
    // The lesson may have ended because a conversation or a cinematic began, which then keeps the
    // mode.
    GiveControlBack();
}

// ---- the touch

bool ClickManager::DoubleClick() {
    const float now = Time::SinceScene();
    // With limits of 0.01 and 0.2, a press at 5.0 opens a window from 5.01 to 5.2. A press at 5.1
    // returns true and closes it, so a third at 5.15 counts as a first press again. A press at 5.3
    // would miss the window and open a new one.
    if (_maxCurrentTime > 0 && now >= _minCurrentTime && now <= _maxCurrentTime) {
        if (isdebug) Log::Message("Double Click");
        _minCurrentTime = _maxCurrentTime = 0;
        return true;
    }
    _minCurrentTime = now + minTimeToClick;
    _maxCurrentTime = now + maxTimeToClick;
    return false;
}

void ClickManager::ClearPointerState() {
    // The places, the drag and the window for a double tap are not reset here.
    clickedGameObject = nullptr;
    isMousePressed = false;
    clickedGameObjects.Clear();
    tapStatus = TapStatus::NONE;
}

void ClickManager::ClaimTouch() {
    if (SharedInstance) SharedInstance->tapStatus = TapStatus::TAP_UI_ELEMENT;
}

static unsigned TouchableLayers() {
    return Layers::Mask({"Team", "Supplies", "Obstacle", "ClickableObjects", "ClickableEventObjects"});
}

void ClickManager::RayCastGameObjects() { CastInto(TouchableLayers()); }
void ClickManager::RayCastWindowObjectOnly() { CastInto(Layers::Mask({"ClickableEventObjects"})); }

void ClickManager::CastInto(unsigned layers) {
    mouseStartPos2D = actualMousePosition;
    // Since a miss keeps the former object, a caller that wants to know whether this cast hit has
    // to clear the field first.
    if (const Ref<Collider> hit = Physics::PointTop(mouseStartPos2D, layers)) clickedGameObject = hit->object;
}

// Of units the last one wins a scan, of all else the first.
const RefList<SceneObject>& ClickManager::RayCastAllGameObjects() {
    mouseStartPos2D = actualMousePosition;
    clickedGameObjects.Clear();
    for (const Ref<Collider> hit : Physics::PointAll(mouseStartPos2D, TouchableLayers())) {
        // Each unit goes in front of those found before it, the rest to the end: hits of unit A,
        // crate B, unit C and crate D become C, A, B, D.
        if (hit->object->Tag() == "ClickableUnit") clickedGameObjects.Insert(0, hit->object);
        else clickedGameObjects.Add(hit->object);
    }
    // This is the field itself, not a copy: the next scan or `ClearPointerState` empties it under
    // whoever still holds the reference.
    return clickedGameObjects;
}

void ClickManager::RaycastUIElements() {
    // The interface is searched where the finger went down, though the test before it asks about
    // the pointer. The object found replaces one hit in the world.
    if (Pointer::IsOverInterface()) clickedGameObject = Pointer::InterfaceHits(Pointer::PressPosition()).First();
}

}  // namespace GVLEngine::PlayState::Events
