#pragma once
#include "game/battle/scripting/framework/GameEventTrigger.h"

namespace GVLEngine {
class DoorBehaviour;
}

namespace GVLEngine::PlayState::Events {

// Waits until a hero has tried a door, with or without its key. It shows nothing.
class OpenDoorTutorialTrigger : public GameEventTrigger {
public:
    Ref<DoorBehaviour> doorBehaviour;
    std::string tutorializedHeroName;  // any hero will do

    void CheckCompletion() override;
    DESCRIBED

private:
    void OnActivated() override { CheckCompletion(); }
};

}  // namespace GVLEngine::PlayState::Events
