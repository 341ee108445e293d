#pragma once
#include "game/meta/tutorials/MapStep.h"

namespace GVLEngine::LocationStage {
class UnlockableFeatureBtnBehaviour;
}

namespace GVLEngine::LocationStage::Tutorials {

// Shows the hint of the power-ups' or the upgrade items' menu button until its milestones are learned.
class ClickMenuSimpleTutorialTrigger : public MapStep {
public:
    Ref<UnlockableFeatureBtnBehaviour> unlockableFeatureBtnBehaviour;

    void Init() override { ShowLabel(false); }
    void CheckCompletion() override;
    void Complete() override;
    DESCRIBED

private:
    void ShowLabel(bool shown);
};

}  // namespace GVLEngine::LocationStage::Tutorials
