#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

enum class DoorStatus { CLOSED, OPENED };

class DoorBehaviour : public Component {
public:
    DoorStatus doorStatus{};

    void Open();
    DESCRIBED
};

}  // namespace GVLEngine
