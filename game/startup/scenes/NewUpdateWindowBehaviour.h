#pragma once
#include "game/Common.h"

namespace GVLEngine {

// Tells that another version is published. The start does not go on, even when it is closed.
class NewUpdateWindowBehaviour : public Component {
public:
    Ref<AnimationMachine> animator;

    void GoUpdate();
    void Close();
    void Closed();
    DESCRIBED
};

}  // namespace GVLEngine
