#pragma once
#include "game/battle/scripting/framework/GameEventTrigger.h"

namespace GVLEngine::PlayState::Events {

// A node that explains something over the battle. Once the mission is decided, it goes with all that it shows.
class BattleLesson : public GameEventTrigger {
public:
    void Refresh() override;
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events
