#pragma once
#include "game/battle/scripting/framework/GameEventTrigger.h"

namespace GVLEngine::PlayState::Events {

// Heroes who wait on the field join the squad, one in each frame.
class TeamJoinTrigger : public GameEventTrigger {
public:
    std::vector<std::string> heroNamesWaiting;
    bool isMechanicWaiting = false;

    void OnActivated() override { StartRoutine(Do()); }
    DESCRIBED

private:
    Routine Do();
};

}  // namespace GVLEngine::PlayState::Events
