#pragma once
#include "game/Common.h"

namespace GVLEngine {

// Covers the screen, and takes its touches, while the game waits for an outside service. Only a longer wait is seen.
class ExternalWaiterUI : public Component {
public:
    Ref<SceneObject> statusTextGO, loaderCircleGO;

    bool isStatusInfoVisible = true;

    void OnEnable() override;
    void OnFrame() override;
    void OnDisable() override;

    void HideStatusInfo() { ShowStatusInfo(false); }  // the cover stays
    DESCRIBED

private:
    void ShowStatusInfo(bool shown);
    int lastFrame = -1;  // of the wait before
};

}  // namespace GVLEngine
