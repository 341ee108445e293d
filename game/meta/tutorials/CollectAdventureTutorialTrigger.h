#pragma once
#include "game/meta/tutorials/PointerStep.h"

namespace GVLEngine::Data {
struct AdventureData;
}

namespace GVLEngine::LocationStage::Tutorials {

// In the open star ladder: marks an adventure's rung, points at it when its turn has come, and frees the menu.
class CollectAdventureTutorialTrigger : public PointerStep {
public:
    Ref<Data::AdventureData> adventureData;
    Ref<SceneObject> intentionBubbleGO;

    void Init() override { HidePointers(); }
    void CheckCompletion() override;
    void Complete() override;
    DESCRIBED

private:
    Routine TryShowTapTheButton() override;
    void HidePointers();
};

}  // namespace GVLEngine::LocationStage::Tutorials
