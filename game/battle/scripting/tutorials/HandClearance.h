#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::PlayState::Events {

// On the coach's panel, beside a `FadeGroup`: it can be seen through while a hand points at something behind it.
class HandClearance : public Component {
public:
    void OnLateFrame() override;
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events
