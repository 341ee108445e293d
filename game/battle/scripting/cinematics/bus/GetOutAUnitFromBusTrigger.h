#pragma once
#include "game/battle/scripting/cinematics/bus/BusSceneTrigger.h"

namespace GVLEngine::PlayState::Events {

// A hero of the scene's own squad who was marked `addLater` leaves the bus.
class GetOutAUnitFromBusTrigger : public BusSceneTrigger {
public:
    std::string heroName;
    Ref<SceneObject> positionWhereHeroIsRunningTr;

    void OnActivated() override { StartRoutine(PlayCutScene()); }
    DESCRIBED

private:
    Routine PlayCutScene();
};

}  // namespace GVLEngine::PlayState::Events
