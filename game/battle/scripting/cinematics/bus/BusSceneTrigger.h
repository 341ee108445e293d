#pragma once
#include "game/battle/scripting/cinematics/CutSceneTrigger.h"

namespace GVLEngine::Entity::BaseCamp {
class BaseCampBehaviour;
}

namespace GVLEngine::PlayState::Events {

// A scene at the bus.
class BusSceneTrigger : public CutSceneTrigger {
public:
    Ref<SceneObject> bus;

    Ref<Entity::BaseCamp::BaseCampBehaviour> GetBaseCampBehaviour() const;
    DESCRIBED

protected:
    Routine OpenDoor();
    // The hero runs there, and the door closes behind him.
    Routine SendOff(std::string heroName, Ref<SceneObject> place);
};

}  // namespace GVLEngine::PlayState::Events
