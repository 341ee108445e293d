#pragma once
#include "game/Common.h"

namespace engine {
class ScrollView;
}

namespace GVLEngine::LocationStage::Adventures {

class AdventureCardBehaviour;

// The adventures' cards on two tabs, campaigns and prequels, whose badges tell where something waits.
class AdventuresLayerBehaviour : public Component {
public:
    Ref<Button> champaignsButton, prequelsButton;
    Ref<Button> currentButton;  // its place among its siblings is the stop at which the row opens
    std::vector<Ref<SceneObject>> champaignCards, prequelCards;
    Ref<SceneObject> champaignsAlertGO, champaignsNewItemLabelGO, champaignsRewardTimeLabelGO;
    Ref<SceneObject> prequelsAlertGO, prequelsNewItemLabelGO, prequelsRewardTimeLabelGO;
    Ref<Text> champaignsAlertText, prequelsAlertText;
    Ref<AdventureCardBehaviour> tutorializedCardBehaviour;
    Ref<engine::ScrollView> scrollRectRef;

    void OnFirstFrame() override { ShowTab(false); }
    void OnFrame() override { CheckLabels(); }

    void ClickChampaigns();
    void ClickPrequels();
    DESCRIBED

private:
    void ShowTab(bool prequels);
    void CheckLabels();
};

}  // namespace GVLEngine::LocationStage::Adventures
