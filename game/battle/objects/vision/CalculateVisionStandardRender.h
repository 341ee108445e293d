#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

// In place of the fog, without its picture: shows and hides crates and zombies, one in each frame.
class CalculateVisionStandardRender : public Component {
public:
    float renderInterval = 1;  // seconds between two rounds

    void OnFirstFrame() override { StartRoutine(RenderVision()); }
    DESCRIBED

private:
    Routine RenderVision();
};

}  // namespace GVLEngine
