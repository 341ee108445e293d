#pragma once
#include "game/Common.h"

namespace GVLEngine {

// Flashes the whole screen.
class CameraFlash : public Component {
public:
    static Ref<CameraFlash> SharedInstance;

    Ref<SceneObject> flashPrefab;

    void OnWake() override;

    void Flash() { Flash(flashPrefab); }
    void Flash(Ref<SceneObject> original);  // its tag names the pool
    DESCRIBED
};

}  // namespace GVLEngine
