/*
 * Declares the lobby's touch hub and the modes that switch it on and off. Other lobby code reaches
 * it through SharedInstance and changes controlMode to hold back touches.
 */
#pragma once
#include "game/legacy/ui/RibbonDrag.h"
#include "game/legacy/ui/TouchHub.h"

namespace GVLEngine::Deprecated::LobbyState::Events {

enum class ControlMode { BASE, ON_WINDOW_OPENED, ON_WAIT };
enum class TapStatus { NONE, TAP, TAP_MENU_ICON, TAP_AND_HOLD, DRAG_EPISODE_CARDS, DRAG_SURVIVOR_CARDS };

// The lobby's hub: it drags the two ribbons.
class ClickManager : public TouchHub {
public:
    static Ref<ClickManager> SharedInstance;

    Ref<CameraEdgeSmooth> episodesCardList, survivorsCardList;

    ControlMode controlMode{};
    TapStatus tapStatus{};

    void OnWake() override;
    void OnMouseJustPressed() override;
    void OnMousePressed() override;
    DESCRIBED

private:
    // Null in the other two modes, which is how ON_WAIT and ON_WINDOW_OPENED keep the steps above
    // from running.
    Ref<TouchSteps> Handler() override { return controlMode == ControlMode::BASE ? this : nullptr; }

    RibbonDrag drag;
};

}  // namespace GVLEngine::Deprecated::LobbyState::Events
