#pragma once
#include "game/Common.h"

namespace GVLEngine {

// Covers the screen, and takes its touches, while the game waits for an outside service.
class ExternalWaiterUI : public Component {
public:
    Ref<SceneObject> statusTextGO, loaderCircleGO;

    bool isStatusInfoVisible = true;

    void OnEnable() override { ShowStatusInfo(true); }
    void OnFrame() override;

    void HideStatusInfo() { ShowStatusInfo(false); }  // the cover stays
    DESCRIBED

private:
    void ShowStatusInfo(bool shown);
};

}  // namespace GVLEngine
