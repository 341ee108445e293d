#pragma once
#include "game/Common.h"

namespace GVLEngine {

// The camera does not shake; the interface can.
class CameraShake : public Component {
public:
    static void Shake(float /*duration*/, float /*amount*/) {}
    DESCRIBED
};

}  // namespace GVLEngine
