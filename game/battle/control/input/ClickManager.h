#pragma once
#include "game/battle/Common.h"

#include <functional>

namespace engine {
class Camera;
}
namespace GVLEngine {
class PowerUpThumbBehaviour;
}
namespace GVLEngine::PlayState::Management::GUI::Outpost {
class OutpostFunctionBehaviour;
}

namespace GVLEngine::PlayState::Events {

class IE_DoSpecial;
class IE_DoSpecialTutorial;
class IE_DoSupplyUsageTutorial;
class IE_MoveYourSqad;
class IE_MoveYourSqadDrag;
class IE_MoveYourSqadDragTactics;
class IE_OnDialogue;
class IE_OnOutpostUsage;
class IE_OnPowerUpUsage;
class IE_OnWindowOpened;
class InputEventHandler;
class SpecialTutorialTrigger;
class SupplyUsageTutorialTrigger;
class TacticalModeTutorialTrigger;

// What touches mean at the moment.
enum class ControlMode {
    MOVE_YOUR_SQUAD, DO_SPECIAL, ON_WINDOW_OPENED, ON_DIALOGUE, ON_SPECIAL_TUTORIAL, ON_SUPPLY_USAGE_TUTORIAL,
    ON_OUTPOST_USAGE, ON_CINEMATIC, ON_POWERUP_USAGE, ON_PAUSE_GAME, ON_PLAY_SUPPLY_RUN,
};

// What the touch in progress is taken for.
enum class TapStatus {
    NONE, TAP, TAP_UI_ELEMENT, TAP_HERO_UI_THUMB, TAP_HERO_UI_SPECIAL1, TAP_HERO_UI_SPECIAL2, TAP_HERO,
    TAP_HERO_NEED_RELOAD_ICON, TAP_ZOMBIEPEDIA, TAP_ITEM, TAP_CRATE, TAP_DOOR, TAP_SUPPLY, TAP_SUPPLY_THUMB,
    TAP_POWERUP_THUMB, TAP_TURRET, TAP_BARRICADE, TAP_OUTPOST, TAP_OUTPOST_FUNCTION, TAP_BASECAMP,
    TAP_CLICKABLE_EVENT_OBJECT, TAP_INGAME_OPTION_CARD, TAP_AND_HOLD, TAP_AND_HOLD_HERO, TAP_AND_HOLD_ENEMY,
    TAP_AND_HOLD_ITEM, TAP_AND_HOLD_CRATE, TAP_AND_HOLD_TURRET, TAP_AND_HOLD_DOOR, TAP_AND_HOLD_SUPPLY,
    TAP_MEMBER_SELECTION_BUTTON, TAP_TEAM_SELECT_BUTTON, TAP_INGAME_ACHIEVEMENT_OBJECT, LINE_AND_ACTION_HERO, DRAG_MAP,
    DOUBLE_TAP, DRAG_HERO, DRAG_SPECIAL, DRAG_SPECIAL_WITH_JOYSTIC, DRAG_DEPLOYABLE, DRAG_HERO_FROM_THUMB,
    DRAG_POWER_UP, RELEASE_ON_UI_ELEMENT, TAP_TACTICAL_FLAG, TAP_TACTICAL_ATTACK, TAP_TACTICAL_SPECIAL1,
    TAP_TACTICAL_SPECIAL2, TAP_TACTICAL_DRAGGABLE_AIM_ICON, TAP_TACTICAL_WAIT, TAP_TACTICAL_MOVE, TAP_TACTICAL_CLEAR,
    DRAG_TACTICAL_FLAG, DRAG_TACTICAL_SPECIAL1, DRAG_TACTICAL_SPECIAL2, DRAG_TACTICAL_DRAGGABLE_AIM_ICON,
    DRAG_TACTICAL_WAIT, DRAG_TACTICAL_MOVE, DRAG_TACTICAL_CLEAR,
};

// Where all touches of a battle come together. Each frame it hands the pointer to the handler of the control mode; the
// handlers, which stand beside it, the HUD and the mission's script share the state of the touch in its fields.
class ClickManager : public Component {
public:
    static Ref<ClickManager> SharedInstance;
    static constexpr int order = -100;  // all others see this frame's touch, and the camera's edge has the last word

    bool isDragMoveStyleOn = true;                        // else heroes are sent by taps
    float minTimeToClick = 0.01f, maxTimeToClick = 0.2f;  // game seconds between the presses of a double tap
    bool isdebug = false;
    Ref<engine::Camera> mainCamera;
    Ref<SceneObject> teamControlUI;                          // holds the timer bar
    Ref<SceneObject> specialTimeBarReference, teamSelector;  // templates

    ControlMode controlMode{};
    Ref<SceneObject> cameraFollowTarget;
    Ref<SceneObject> specialTimeBar;

    // ---- the touch; places are in the world
    TapStatus tapStatus{};
    bool isMousePressed = false;              // and the handler has accepted the press
    Ref<SceneObject> clickedGameObject;       // what was hit, or the unit that it stands for
    RefList<SceneObject> clickedGameObjects;  // all that the press hit
    Vector2 actualMousePosition, mouseStartPos2D;
    Vector2 lastMousePosition2D;          // of the last release
    Vector2 lastMousePositionDifference;  // the drag
    bool firstTap = true;                 // the last press did not end a double tap
    float _minCurrentTime = 0, _maxCurrentTime = 0;

    // ---- handlers
    Ref<IE_MoveYourSqad> inputEventsMoveYourSqad;
    Ref<IE_MoveYourSqadDrag> inputEventsMoveYourSqadDrag;
    Ref<IE_MoveYourSqadDragTactics> inputEventsMoveYourSqadDragTactics;
    Ref<IE_DoSpecial> inputEventsDoSpecial;
    Ref<IE_DoSpecialTutorial> inputEventsDoSpecialTutorial;
    Ref<IE_DoSupplyUsageTutorial> inputEventsDoSupplyUsageTutorial;
    Ref<IE_OnDialogue> inputEventsOnDialogue;
    Ref<IE_OnWindowOpened> inputEventsOnWindowOpened;
    Ref<IE_OnOutpostUsage> inputEventsOnOutpostUsage;
    Ref<IE_OnPowerUpUsage> inputEventsOnPowerUpUsage;

    // ---- the lessons that are running
    Ref<SpecialTutorialTrigger> heroSpecialTutorialTrigger;
    Ref<SupplyUsageTutorialTrigger> supplyUsageTutorialTrigger;
    Ref<TacticalModeTutorialTrigger> tacticalModeTutorialTrigger;

    void OnWake() override;
    void OnFrame() override;
    void OnLateFrame() override;

    // ---- the mode; only a `PausingWindow` writes the field itself
    // Behind an open window it waits for the closing. Once the mission is decided, it stays as it is.
    static void SetControlMode(ControlMode mode);
    void GiveControlBack();  // unless a conversation or a cinematic has it by now

    // ---- aiming and placing
    void SwitchToDoSpecial(std::function<void()> callback = {});  // aiming has no time limit, so it is never called
    void LeaveDoSpecial();                                        // the caller sets the mode
    void SwitchToOutpostUsage(Ref<Management::GUI::Outpost::OutpostFunctionBehaviour> function);
    void LeaveOutpostUsage();
    void SwitchToPowerUpUsage(Ref<PowerUpThumbBehaviour> thumb);
    void LeavePowerUpUsage();
    void ResetTime();                       // to the speed that the player has chosen
    void DeleteTargetingToolIfExist();      // not in the tactical pause
    void ForceDeleteTargetingToolIfExist();

    // ---- lessons
    void SwitchToSpecialTutorialMode(Ref<SpecialTutorialTrigger> trigger);
    void SwitchToSupplyUsageTutorialMode(Ref<SupplyUsageTutorialTrigger> trigger);
    void ClearTutorialEvent();

    // ---- for handlers
    bool DoubleClick();  // each call counts as a press
    void ClearPointerState();
    // The casts into the world note the pointer as `mouseStartPos2D`. Without a hit `clickedGameObject` stays.
    void RayCastGameObjects();
    // Units from the lowest drawn to the topmost, then all else from the topmost down.
    const RefList<SceneObject>& RayCastAllGameObjects();
    void RayCastWindowObjectOnly();
    void RaycastUIElements();

    // ---- for all; each is harmless without a hub
    static bool IsIn(ControlMode mode) { return SharedInstance && SharedInstance->controlMode == mode; }
    static bool IsAiming() {  // a special, or where something is put down
        return IsIn(ControlMode::DO_SPECIAL) || IsIn(ControlMode::ON_OUTPOST_USAGE) ||
               IsIn(ControlMode::ON_POWERUP_USAGE);
    }
    static bool IsScripted() { return IsIn(ControlMode::ON_DIALOGUE) || IsIn(ControlMode::ON_CINEMATIC); }
    static void ClaimTouch();  // by a piece of the HUD on which the pointer goes down; for as long as the touch lasts

    void Follow(Ref<SceneObject> target) { cameraFollowTarget = target; }
    void HoldCamera();  // only the player moves it from now on; a running zoom goes on
    TapStatus GetTapStatus() const { return tapStatus; }
    void SetTapStatus(TapStatus status) { tapStatus = status; }
    void SetTacticalModeTutorialTrigger(Ref<TacticalModeTutorialTrigger> trigger) {
        tacticalModeTutorialTrigger = trigger;
    }
    Ref<TacticalModeTutorialTrigger> GetTacticalModeTutorialTrigger() const { return tacticalModeTutorialTrigger; }
    Ref<SpecialTutorialTrigger> GetHeroSpecialTutorialTrigger() const { return heroSpecialTutorialTrigger; }
    DESCRIBED

private:
    Ref<InputEventHandler> Handler() const;  // of the mode; absent where it has none
    void EndTouchWithPointer();
    void CastInto(unsigned layers);
    void EnterPlacement(ControlMode mode, void (ClickManager::*leave)());
    void LeavePlacement(ControlMode mode, InputEventHandler& handler);
    void KillTimerBar();
};

}  // namespace GVLEngine::PlayState::Events
