#pragma once
#include "game/Common.h"

namespace GVLEngine::Data {
struct MissionData;
}

namespace GVLEngine::Deprecated::EpisodeMapState::Management {

// Makes the episode map's windows. The others than these come only where a scene places them.
class WindowManager : public Component {
public:
    static Ref<WindowManager> SharedInstance;

    Ref<SceneObject> windowContainerTransform, missionWindowPrefab, cashFarmWindowPrefab, gasFarmWindowPrefab;

    Ref<SceneObject> instantiatedWindow;

    void OnWake() override;

    void OpenMissionWindow(Ref<Data::MissionData> mission);
    void OpenCashFarmWindow() { OpenFarmWindow(cashFarmWindowPrefab); }
    void OpenGasFarmWindow() { OpenFarmWindow(gasFarmWindowPrefab); }
    DESCRIBED

private:
    void OpenFarmWindow(Ref<SceneObject> prefab);
};

// Presents a support item that asks for it. The markers wait meanwhile.
class SupportItemUnlockManager : public Component {
public:
    static Ref<SupportItemUnlockManager> SharedInstance;

    Ref<SceneObject> currentWindow;

    void OnWake() override;

    void TryShowCard();
    DESCRIBED
};

}  // namespace GVLEngine::Deprecated::EpisodeMapState::Management
