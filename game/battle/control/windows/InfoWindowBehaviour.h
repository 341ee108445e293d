#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

// A window that leaves the game running.
class InfoWindowBehaviour : public Component {
public:
    Ref<AnimationMachine> animator;

    void Open() {}
    void Close();
    void Shake();
    DESCRIBED
};

}  // namespace GVLEngine
