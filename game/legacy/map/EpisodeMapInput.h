#pragma once
#include "game/legacy/ui/TouchHub.h"

namespace GVLEngine::Deprecated::EpisodeMapState::Events {

enum class ControlMode {
    REMOTE,
    BASE,
    PROLOGUE_MISSIONS,
    TEAM_MANAGEMENT_TUTORIAL,
    LOOTING_TUTORIAL,
    ON_WINDOW_OPENED
};
enum class TapStatus {
    NONE, TAP, TAP_MISSION_MARKER, TAP_MISSION_REWARD, TAP_MENU_ICON, TAP_FARM_CARD, TAP_AND_HOLD, DRAG_MAP, DOUBLE_TAP,
};

// Opens missions and farms, and collects rewards. It stands beside the hub, and also serves the two later tutorials.
class IE_MapBase : public TouchSteps {
public:
    void OnMouseJustPressed() override;
    void OnMouseJustReleased() override;
    DESCRIBED

protected:
    virtual void OpenMission(Ref<SceneObject> marker);
};

// Opens every mission, whatever the squad.
class IE_PrologueMissions : public IE_MapBase {
    void OpenMission(Ref<SceneObject> marker) override;

public:
    DESCRIBED
};

// The newer of the episode map's two hubs. It ignores touches until the markers have had their turn.
class ClickManager : public TouchHub {
public:
    static Ref<ClickManager> SharedInstance;

    Ref<IE_MapBase> inputEventsMapBase, inputEventsPrologueMissions;

    ControlMode controlMode{};
    TapStatus tapStatus{};

    void OnWake() override;

    void StartControl();  // in the mode that the old tutorial has come to
    TapStatus GetTapStatus() const { return tapStatus; }
    void SetTapStatus(TapStatus status) { tapStatus = status; }
    DESCRIBED

private:
    Ref<TouchSteps> Handler() override;
};

}  // namespace GVLEngine::Deprecated::EpisodeMapState::Events
