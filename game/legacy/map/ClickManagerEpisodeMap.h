/*
 * Declares the hub that handles touches on the episode map. Its control mode, tap status and
 * follow target are public and reachable through SharedInstance, so other code can steer it
 * between touches. The private methods apply these to the camera and the buttons.
 */
#pragma once
#include "game/legacy/ui/TouchHub.h"

namespace GVLEngine::Deprecated {

// BASE comes first and is therefore the mode a new hub starts in.
enum class ControlModeEpisodeMap {
    BASE, ON_WINDOW_OPENED, ON_TUTORIAL_FIRST_MISSION, ON_TUTORIAL_SECOND_MISSION, ON_TUTORIAL_MANAGE_SURVIVORS,
    ON_TUTORIAL_MAIN_MISSION, ON_TUTORIAL_SIDE_MISSION, ON_TUTORIAL_JUNK_BOX, ON_TUTORIAL_RESCUE_MISSION,
};
enum class TapStatusEpisodeMap { NONE, TAP, TAP_MISSION_MARKER, TAP_MENU_ICON, TAP_AND_HOLD, DRAG_MAP, DOUBLE_TAP };

// The older of the episode map's two hubs: it pans the camera, and its menu buttons lead straight to the stages.
class ClickManagerEpisodeMap : public TouchHub {
public:
    static Ref<ClickManagerEpisodeMap> SharedInstance;

    std::vector<Ref<Sound>> trackList;

    ControlModeEpisodeMap controlMode{};
    TapStatusEpisodeMap tapStatus{};
    // While set, the camera is placed on it in each late frame; null leaves the camera where it
    // is.
    Ref<SceneObject> cameraFollowTarget;

    void OnWake() override;
    void OnFirstFrame() override;
    void OnMouseJustPressed() override;
    void OnMousePressed() override;
    void OnMouseJustReleased() override;
    void OnLateFrame() override;

    // Holds until a plain tap or a drag clears the target.
    void Follow(Ref<SceneObject> target) { cameraFollowTarget = target; }
    TapStatusEpisodeMap GetTapStatus() const { return tapStatus; }
    DESCRIBED

private:
    Ref<TouchSteps> Handler() override;
    void Pan(Vector2 way);
    bool IsAllowed(const std::string& button) const;
    void UseButton(const std::string& button);
};

}  // namespace GVLEngine::Deprecated
