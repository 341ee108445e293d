#pragma once
#include "game/Common.h"

namespace GVLEngine {

// Flashes the whole screen.
class CameraFlash : public Component {
public:
    static Ref<CameraFlash> SharedInstance;

    void OnWake() override;
    void Flash(Ref<SceneObject> original);  // its tag names the pool
    DESCRIBED
};

// The camera does not shake; the interface can.
class CameraShake : public Component {
public:
    static void Shake(float /*duration*/, float /*amount*/) {}
    DESCRIBED
};

}  // namespace GVLEngine
