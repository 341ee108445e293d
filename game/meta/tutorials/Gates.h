#pragma once
#include "game/meta/tutorials/MapStep.h"

namespace GVLEngine::Data {
struct AdventureData;
struct HeroData;
}  // namespace GVLEngine::Data

// Steps that show nothing, and only hold back those that depend on them. One that is satisfied vanishes as it wakes,
// whatever it depends on itself.
namespace GVLEngine::LocationStage::Tutorials {

// Until the player has the stars for the hero's rung.
class HeroAvailableTrigger : public MapStep {
public:
    Ref<Data::HeroData> hero;

    bool CheckRequirements() override;
    DESCRIBED
};

class AdventureAvailableTrigger : public MapStep {
public:
    Ref<Data::AdventureData> adventure;

    bool CheckRequirements() override;
    void CheckCompletion() override;
    DESCRIBED
};

// Until their milestones are learned.
class ClickPrequelsMenuTutorialTrigger : public MapStep {
public:
    DESCRIBED
};

class StartPrequelTutorialTrigger : public MapStep {
public:
    DESCRIBED
};

// For as long as it exists.
class LeaveHeroesMenuTutorialTrigger : public Utils::GameEventTrigger {
public:
    void OnFirstFrame() override {}
    void OnFrame() override {}
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::Tutorials
