#pragma once
#include "game/battle/scripting/framework/GameEventTrigger.h"

namespace GVLEngine::PlayState::Events {

// Gives the battle back to the player after a cinematic or a conversation.
class EndCinematicTrigger : public GameEventTrigger {
public:
    void OnActivated() override { StartRoutine(Do()); }
    DESCRIBED

private:
    Routine Do();
};

}  // namespace GVLEngine::PlayState::Events
