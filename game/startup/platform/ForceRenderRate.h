#pragma once
#include "game/Common.h"

namespace GVLEngine::Utils {

// Paces the window for the whole run. A game without a window, or on a set clock, never waits.
class ForceRenderRate : public Component {
public:
    static Ref<ForceRenderRate> SharedInstance;

    float Rate = 60;  // frames a second

    void OnWake() override;
    void OnFirstFrame() override;
    DESCRIBED
};

}  // namespace GVLEngine::Utils
