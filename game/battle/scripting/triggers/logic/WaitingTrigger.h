/*
 * A cutscene node whose activation starts a wait, at the end of which it completes.
 */
#pragma once
#include "game/battle/scripting/cinematics/CutSceneTrigger.h"

namespace GVLEngine::PlayState::Events {

class WaitingTrigger : public CutSceneTrigger {
public:
    float waitBeforeStart = 0;  // game seconds

    void OnActivated() override;
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events
