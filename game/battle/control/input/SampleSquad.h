#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::PlayState::Events {

// Brings the player's team to its place and plays it by touches alone: a hero is chosen by touching it, and let go by a
// second touch; a touch of the ground sends the chosen one there, or everybody. For the sample battle.
class SampleSquad : public Component {
public:
    void OnFirstFrame() override;
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events
