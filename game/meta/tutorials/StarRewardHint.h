#pragma once
#include "game/meta/tutorials/MapStep.h"

namespace GVLEngine::Data {
struct HeroData;
struct StarReward;
}  // namespace GVLEngine::Data

namespace GVLEngine::LocationStage::Tutorials {

// A panel on the map that says that star rewards wait. It locks nothing.
class StarRewardHint : public MapStep {
public:
    Ref<SceneObject> instructionPanelGO, instructionPanelPositionTr;

    void Init() override;
    void Complete() override;
    DESCRIBED
};

// For the rung of one hero or support item; one that is not reached yet counts as done.
class GetStarRewardPassiveTutorialTrigger : public StarRewardHint {
public:
    Ref<Data::HeroData> hero;
    std::string supportItemName;

    Shared<Data::StarReward> sHero, sDeployable;

    void CheckCompletion() override;
    DESCRIBED

private:
    void OnActivated() override;
};

// For any of the first three.
class GetStarRewardPassiveTutorialTrigger2 : public StarRewardHint {
public:
    void CheckCompletion() override;
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::Tutorials
