#pragma once
#include "game/Common.h"

namespace GVLEngine {

// The boot screen, whose tips come once there is consent.
class StartUIController : public Component {
public:
    Ref<SceneObject> tipsGO;

    void OnFrame() override;
    DESCRIBED
};

}  // namespace GVLEngine
