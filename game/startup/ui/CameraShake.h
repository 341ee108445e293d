#pragma once
#include "game/Common.h"

namespace GVLEngine {

// The camera does not shake; the interface can.
class CameraShake : public Component {
public:
    static Ref<CameraShake> SharedInstance;

    std::vector<Ref<SceneObject>> canvasElementList;

    void OnWake() override;

    static void Shake(float /*duration*/, float /*amount*/) {}
    // For real seconds, by up to `amount` of the elements' own units. Nothing in a scene without a shaker.
    static void ShakeCanvas(float duration, float amount);
    DESCRIBED

private:
    Routine Shaking(float duration, float amount);
    void Displace(Vector3 offset);

    std::vector<Vector3> restPositions;  // as the first shake found them
};

}  // namespace GVLEngine
