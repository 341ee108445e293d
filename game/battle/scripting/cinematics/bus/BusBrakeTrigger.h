#pragma once
#include "game/battle/scripting/cinematics/bus/BusSceneTrigger.h"

namespace GVLEngine::PlayState::Events {

// The bus breaks down and the mechanic jumps out.
class BusBrakeTrigger : public BusSceneTrigger {
public:
    Ref<SceneObject> positionWhereRiraIsRunningTr;

    void OnActivated() override { StartRoutine(PlayCutScene()); }
    DESCRIBED

private:
    Routine PlayCutScene();
};

}  // namespace GVLEngine::PlayState::Events
