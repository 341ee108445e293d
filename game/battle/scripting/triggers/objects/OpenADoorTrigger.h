/*
 * A node that opens a door and completes at its next check, without waiting for the door to be
 * open.
 */
#pragma once
#include "game/battle/scripting/framework/GameEventTrigger.h"

namespace GVLEngine {
class HackableDoorBehaviour;
}

namespace GVLEngine::PlayState::Events {

class OpenADoorTrigger : public GameEventTrigger {
public:
    Ref<HackableDoorBehaviour> door;

    void OnActivated() override;
    void CheckCompletion() override { Complete(); }
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events
