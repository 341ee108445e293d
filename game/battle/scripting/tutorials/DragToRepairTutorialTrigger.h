#pragma once
#include "game/battle/scripting/tutorials/DragLesson.h"

namespace GVLEngine {
class UsageSensorBehaviour;
}

namespace GVLEngine::PlayState::Events {

// Teaches sending a hero into the work area on `targetGO`, and ends when any hero stands in it.
class DragToRepairTutorialTrigger : public DragLesson {
    DESCRIBED

private:
    void OnActivated() override;
    bool IsPlayerBusy() const override;
    bool IsGoalReached() const override;

    Ref<UsageSensorBehaviour> usageSensor;
};

}  // namespace GVLEngine::PlayState::Events
