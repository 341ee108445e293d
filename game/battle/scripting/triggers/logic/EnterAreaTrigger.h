#pragma once
#include "game/battle/scripting/framework/HeroAreaTrigger.h"

namespace GVLEngine::PlayState::Events {

// Waits, unseen, for any hero.
class EnterAreaTrigger : public HeroAreaTrigger {
public:
    void CheckCompletion() override;
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events
