#pragma once
#include "game/battle/scripting/framework/GameEventTrigger.h"

namespace GVLEngine {
class ShieldCrateBehaviour;
}

namespace GVLEngine::PlayState::Events {

// Waits until a shield crate is open. It shows nothing.
class ShieldCrateOpenTutorialTrigger : public GameEventTrigger {
public:
    Ref<ShieldCrateBehaviour> shieldCrateBehaviour;

    void CheckCompletion() override;
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events
