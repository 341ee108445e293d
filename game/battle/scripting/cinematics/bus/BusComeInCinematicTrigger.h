#pragma once
#include "game/battle/scripting/cinematics/bus/BusSceneTrigger.h"

namespace GVLEngine::PlayState::Events {

// The bus drives in and the squad steps out.
class BusComeInCinematicTrigger : public BusSceneTrigger {
public:
    bool lateInitializeHeroes = false;  // the squad is made only now; else it has been waiting inside

    void OnActivated() override { StartRoutine(PlayCutScene()); }
    DESCRIBED

private:
    Routine PlayCutScene();
};

}  // namespace GVLEngine::PlayState::Events
