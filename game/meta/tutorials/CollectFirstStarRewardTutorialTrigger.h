#pragma once
#include "game/meta/tutorials/PointerStep.h"

namespace GVLEngine::LocationStage::Tutorials {

// In the open star ladder: has the first rung claimed, and frees the menu.
class CollectFirstStarRewardTutorialTrigger : public PointerStep {
public:
    Ref<Data::MissionData> missionRequirement;

    bool CheckDependencies() override;
    void CheckCompletion() override;
    void Complete() override;
    DESCRIBED

private:
    Routine TryShowTapTheButton() override;
};

}  // namespace GVLEngine::LocationStage::Tutorials
