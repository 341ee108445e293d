/*
 * Declares the shared component through which a mission window is opened, with the prefab and the
 * container it needs.
 */
#pragma once
#include "game/Common.h"

namespace GVLEngine::Data {
struct MissionData;
}

namespace GVLEngine::LocationStage {

// Where the map's windows are made.
class WindowManager : public Component {
public:
    static Ref<WindowManager> SharedInstance;

    Ref<SceneObject> windowContainerTransform, promotionWindowTr;
    Ref<SceneObject> missionWindowPrefab;

    // Set by OpenMissionWindow to the copy it made; the prefab itself stays untouched.
    Ref<SceneObject> instantiatedWindow;

    void OnWake() override;

    void OpenMissionWindow(Ref<Data::MissionData> mission);
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage
