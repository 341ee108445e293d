#pragma once
#include "game/meta/tutorials/PointerStep.h"

namespace GVLEngine::Data {
struct AdventureData;
}

namespace GVLEngine::LocationStage::Tutorials {

// In the open adventures: leaves nothing usable but one card's start button, whose refresh of the map frees the menu.
class StartAdventureTutorialTrigger : public PointerStep {
public:
    Ref<Data::AdventureData> adventure;

    void CheckCompletion() override;
    DESCRIBED

private:
    Routine TryShowTapTheButton() override;
};

}  // namespace GVLEngine::LocationStage::Tutorials
