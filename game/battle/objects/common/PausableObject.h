#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

// What carries one stands still while the flag is set.
class PausableObject : public Component {
public:
    bool isPaused = false;
    DESCRIBED
};

}  // namespace GVLEngine
