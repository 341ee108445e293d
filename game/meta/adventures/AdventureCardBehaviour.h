#pragma once
#include "game/Common.h"
#include "game/data/campaign/MissionRewardData.h"

namespace GVLEngine::Data {
struct AdventureData;
}

namespace GVLEngine::LocationStage::Adventures {

// Shows how far an adventure has come, and offers the one thing that can be done about it.
class AdventureCardBehaviour : public Component {
public:
    Ref<Data::AdventureData> adventureData;
    Data::MissionRewardType missionRewardType{};  // for finishing it: one aluminium or gold key
    Ref<Text> whereText, requiredStarsText, collectedStarsText, inProgressBtnText;
    Ref<SceneObject> lockedGO, collectableGO, unlockedGO;              // the faces
    Ref<SceneObject> startedGO, inProgressGO, claimableGO, completedGO;  // the states of the open one
    Ref<SceneObject> newLabelGO, flashGO, tutorialBubbleGO, tutorialPosTr;
    Ref<Button> enterButton;  // the one that the tutorial leaves usable
    Ref<SceneObject> detailWindowPrefab;

    Ref<SceneObject> instantiatedDetailsWindowGO;

    void OnEnable() override { Redraw(); }

    void Redraw();
    void ClickStarted();
    void ClickContinue();
    void ClickEnter() { ClickContinue(); }
    void ClickCollect();
    void ClickClaim();
    void ClickDetails();
    DESCRIBED

private:
    Ref<SceneObject> CurrentState(int earnedStars) const;
    void ShowTheFirstMissionOnMap();
    void TravelThere();
};

}  // namespace GVLEngine::LocationStage::Adventures
