#pragma once
#include "game/battle/scripting/framework/GameEventTrigger.h"

namespace GVLEngine::PlayState::Events {

// An objective that is ticked off as soon as it is shown.
class RefreshTaskUITrigger : public GameEventTrigger {
public:
    void CheckCompletion() override { Complete(); }
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events
