#pragma once
#include "game/battle/scripting/framework/GameEventTrigger.h"

namespace GVLEngine::PlayState::Events {

// Combines other nodes. Its own dependencies only say when it starts to look.
class GateTrigger : public GameEventTrigger {
public:
    std::vector<Ref<GameEventStatus>> gameEventList;
    DESCRIBED
};

class ANDTrigger : public GateTrigger {
public:
    void CheckCompletion() override;
    DESCRIBED
};

class ORTrigger : public GateTrigger {
public:
    void CheckCompletion() override;
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events
