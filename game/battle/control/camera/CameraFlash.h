#pragma once
#include "game/Common.h"

namespace GVLEngine {

// Is asked to flash the whole screen. Nothing is seen yet: the flashes come with the interface of the battles.
class CameraFlash : public Component {
public:
    static Ref<CameraFlash> SharedInstance;

    void OnWake() override;
    void Flash(Ref<SceneObject> original);  // its tag names the pool
    DESCRIBED
};

}  // namespace GVLEngine
