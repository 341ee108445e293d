#pragma once
#include "game/Common.h"
#include "game/meta/map/MenuLayer.h"

namespace engine {
class Camera;
}
namespace GVLEngine::LocationStage {
class InternetDependentFunction;
}

namespace GVLEngine::LocationStage::Events {

class InputEventHandler;

// The map takes touches in BASE only.
enum class ControlMode { REMOTE, BASE, TUTORIAL_MODE, ON_WINDOW_OPENED };

enum class TapStatus {
    NONE, TAP, TAP_MISSION_MARKER, TAP_MISSION_REWARD, TAP_MENU_ICON, TAP_AND_HOLD, DRAG_MAP, DOUBLE_TAP,
};

// Where the touches on the map come together, and what the menu buttons call. Layers and popups switch its object off
// while they are open; the buttons' handlers work all the same.
class ClickManager : public Component {
public:
    static Ref<ClickManager> SharedInstance;
    static constexpr int order = -100;  // its first frame comes before the shell's, which may free the input at once

    float minTimeToClick = 0.05f, maxTimeToClick = 0.6f;  // game seconds between the presses of a double tap
    bool isdebug = false;
    Ref<engine::Camera> mainCamera;

    ControlMode controlMode{}, controlModeBeforeSettingOpened{};
    bool settingsIsOpened = false;
    TapStatus tapStatus{};
    bool isMousePressed = false, firstTap = true;
    Ref<SceneObject> hitObject;  // by the press under way
    Vector2 actualMousePosition, mouseStartPos2D, lastMousePosition2D, lastMousePositionDifference;  // in the world
    Ref<InputEventHandler> inputEventsLocationBase;

    void OnWake() override;
    void OnFirstFrame() override;
    void OnFrame() override;

    void StartControl() { controlMode = ControlMode::BASE; }
    TapStatus GetTapStatus() const { return tapStatus; }
    void SetTapStatus(TapStatus status) { tapStatus = status; }
    bool DoubleClick();
    Ref<SceneObject> RaycastMap();                 // the pin under the pointer, whose place becomes the press's start
    Ref<SceneObject> RaycastSlotElements() const;  // the power-up slot under the pointer

    // ---- for whatever opens over the map; nothing happens in another scene
    static void SetControlMode(ControlMode mode);
    static void SwitchOff();  // forgets the press under way
    static void SwitchOn();

    // ---- the menu buttons
    void ClickStarRewardButton();
    void ClickAdventuresButton() { OpenUncovered(MenuLayer::Adventures); }
    void ClickLocationsButton() { Open(MenuLayer::Locations); }
    void ClickHeroesButton() { OpenUncovered(MenuLayer::Heroes); }
    void ClickSupportItemsButton() { OpenUncovered(MenuLayer::SupportItems); }
    void ClickAchievementsButton() { Open(MenuLayer::Achievements); }
    void ClickEquipsButton() { Open(MenuLayer::Equips); }
    void ClickGarageButton() { Open(MenuLayer::Garage); }
    void ClickZombiepediaButton() { Open(MenuLayer::Zombiepedia); }
    void ClickTasksButton() { Open(MenuLayer::Tasks); }
    void ClickUpgradeItemsButton();
    void ClickUpgradeItemSynergyInfoButton() { Open(MenuLayer::SynergyInfo); }
    void ClickTutorialsButton() { Open(MenuLayer::Tutorials); }
    void ClickNewsButton() { Open(MenuLayer::News); }
    void ClickCinemaButton();
    void ClickShopButton();
    void ClickScavengerButton() { Open(MenuLayer::Scavenger); }
    void ClickWeeklyEventButton();
    void ClickSettingsButton();
    DESCRIBED

private:
    void WatchSettings();
    static void Open(MenuLayer layer);
    static void OpenUncovered(MenuLayer layer);

    float minCurrentTime = 0, maxCurrentTime = 0;  // a press between them is the second of a double tap
};

}  // namespace GVLEngine::LocationStage::Events
