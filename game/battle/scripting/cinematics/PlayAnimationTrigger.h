#pragma once
#include "game/battle/scripting/framework/GameEventTrigger.h"

namespace GVLEngine::PlayState::Events {

// Completes a second after the clip has played through.
class PlayAnimationTrigger : public GameEventTrigger {
public:
    Ref<AnimationMachine> animator;
    std::string animationTriggerName;

    void OnActivated() override { DoAnimation(); }
    void CheckCompletion() override;
    void DoAnimation();
    DESCRIBED

private:
    bool hasPlayed = false;
};

}  // namespace GVLEngine::PlayState::Events
