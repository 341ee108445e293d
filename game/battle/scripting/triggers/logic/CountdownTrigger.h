#pragma once
#include "game/battle/scripting/framework/GameEventTrigger.h"

namespace GVLEngine::PlayState::Events {

// A time to hold out, counted down on the HUD.
class CountdownTrigger : public GameEventTrigger {
public:
    float initialSurvivalTimeRemaining = 0;
    std::vector<Ref<SceneObject>> objectsToDestroyAtComplete;

    bool isTimerRunning = false;
    float timeRemaining = 0;

    void Init() override { timeRemaining = initialSurvivalTimeRemaining; }
    void CheckVisibility() override;
    void Refresh() override;
    void CheckCompletion() override;
    void Complete() override;
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events
