#pragma once
#include "game/battle/scripting/cinematics/bus/BusSceneTrigger.h"

namespace GVLEngine::PlayState::Events {

// Once the bus is repaired, everybody boards and it drives off.
class BusCompleteCinematicTrigger : public BusSceneTrigger {
public:
    Ref<SceneObject> zoomInObject;  // else the bus
    std::vector<Ref<GameEventTrigger>> triggersToComplete;
    bool isCutSceneStarted = false;

    void CheckCompletion() override;
    DESCRIBED

private:
    Routine PlayCutScene();
    Routine Boarding();
};

}  // namespace GVLEngine::PlayState::Events
