#pragma once
#include "game/Common.h"

namespace GVLEngine {

// Keeps an element's anchored position within limits.
class DragUIObjectEdge : public Component {
public:
    float minPositionX = -10, maxPositionX = 10, minPositionY = -10, maxPositionY = 10;

    void OnFrame() override;
    DESCRIBED
};

}  // namespace GVLEngine
