#pragma once
#include "game/meta/tutorials/MapStep.h"

namespace GVLEngine::LocationStage::Tutorials {

// Signals at the star panel, once a mission has been refused for want of the Turret, until that is claimed. It waits on
// every visit, so nothing may depend on it.
class ClickStarRewardMenuTutorialTrigger3 : public MapStep {
public:
    Ref<AnimationMachine> animator;

    bool isStarted = false;

    bool CheckRequirements() override { return false; }
    void CheckCompletion() override;
    DESCRIBED

private:
    Routine Signalling();
};

}  // namespace GVLEngine::LocationStage::Tutorials
