#pragma once
#include "game/battle/scripting/framework/GameEventTrigger.h"

namespace GVLEngine::PlayState::Events {

// Brings the HUD and the player's control; bars and camera stay as they are.
class StartUIAndControlTrigger : public GameEventTrigger {
public:
    void OnActivated() override;
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events
