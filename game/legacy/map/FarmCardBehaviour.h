#pragma once
#include "game/Common.h"

namespace GVLEngine::Deprecated {

// What the old tutorial's record knows of one of the two farms.
struct Farm {
    bool &isAvailable, &hasVisited;
    int starRequirement;

    static Farm Of(bool isCash);
};

// A mission for cash or for gas, which opens with enough stars.
class FarmCardBehaviour : public Component {
public:
    bool isCashType = false, isGasType = false;  // cash, where both are set
    Ref<SceneObject> lockedUIGO;

    void OnFirstFrame() override;

    void Open();
    DESCRIBED
};

}  // namespace GVLEngine::Deprecated
