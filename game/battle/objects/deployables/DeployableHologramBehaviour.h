#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Data {
struct SupportItemTable;
}

namespace GVLEngine {

// The ghost of a support item or power-up while the player looks for its place.
class DeployableHologramBehaviour : public Component {
public:
    Ref<Data::SupportItemTable> deployableData;
    Ref<SceneObject> enabledGO, disabledGO;
    Ref<SceneObject> rangeCircle;  // one unit across; keeps its scale for what has no range in its table

    void OnFirstFrame() override;
    void ShowEnabled() { Show(true); }
    void ShowDisabled() { Show(false); }
    DESCRIBED

private:
    void Show(bool allowed);

    bool isAllowed = true;
};

}  // namespace GVLEngine
