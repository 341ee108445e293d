/*
 * Switches between the campaign and prequel cards and keeps a badge on each tab up to date. A
 * click on a tab, or the first frame, goes through ShowTab, which sets outlines and cards
 * together. Separately, CheckLabels asks the world data on every frame, so badges follow a start
 * or a claim without being told.
 */
#include "game/meta/adventures/AdventuresLayerBehaviour.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/ScrollView.h"
#include "game/data/DataManager.h"
#include "game/data/campaign/WorldData.h"
#include "game/meta/adventures/AdventureCardBehaviour.h"

namespace GVLEngine::LocationStage::Adventures {

FIELDS(AdventuresLayerBehaviour, champaignsButton, prequelsButton, currentButton, champaignCards, prequelCards,
       champaignsAlertGO, champaignsNewItemLabelGO, champaignsRewardTimeLabelGO, prequelsAlertGO,
       prequelsNewItemLabelGO, prequelsRewardTimeLabelGO, champaignsAlertText, prequelsAlertText,
       tutorializedCardBehaviour, scrollRectRef)
OPERATIONS(AdventuresLayerBehaviour, ClickChampaigns, ClickPrequels)

namespace {

constexpr float chosenTabOutline = 3;

// The badge objects of one tab, grouped so that both tabs follow the same rule.
struct TabBadges {
    Ref<SceneObject> counter;
    Ref<Text> counterText;
    Ref<SceneObject> newLabel, rewardLabel;

    // What waits for its start goes before what has a reward.
    void Show(int waiting, int claimable) const {
        // The two numbers are never added. With 2 waiting and 5 claimable the badge shows 2 and
        // the new label; with 0 and 5 it shows 5 and the reward label; with 0 and 0 all three
        // objects are hidden.
        const int count = waiting > 0 ? waiting : claimable;
        SetActive(newLabel, waiting > 0);
        SetActive(rewardLabel, waiting == 0 && claimable > 0);
        SetActive(counter, count > 0);
        counterText->text = std::to_string(count);
    }
};

}  // namespace

void AdventuresLayerBehaviour::ClickChampaigns() {
    Log::Message("Click all");
    ShowTab(false);
}

void AdventuresLayerBehaviour::ClickPrequels() {
    Log::Message("Click free");
    ShowTab(true);
}

// False means campaigns, which is also the tab chosen on the first frame.
void AdventuresLayerBehaviour::ShowTab(bool prequels) {
    champaignsButton->Get<Image>()->outlineWidth = prequels ? 0 : chosenTabOutline;
    prequelsButton->Get<Image>()->outlineWidth = prequels ? chosenTabOutline : 0;
    for (const Ref<SceneObject>& card : champaignCards) SetActive(card, !prequels);
    for (const Ref<SceneObject>& card : prequelCards) SetActive(card, prequels);
}

void AdventuresLayerBehaviour::CheckLabels() {
    const Data::WorldData& world = *DataManager::SharedInstance->WorldData();
    // Despite its name the call gives a number, which is used as a count. Elite adventures are
    // counted only when no story adventure waits.
    const int stories = world.IsStoryAdventureWaitingForStartExist();
    TabBadges{champaignsAlertGO, champaignsAlertText, champaignsNewItemLabelGO, champaignsRewardTimeLabelGO}.Show(
        stories > 0 ? stories : world.IsEliteAdventureWaitingForStartExist(),
        world.IsStoryAdventureHasClaimableRewardExist());
    TabBadges{prequelsAlertGO, prequelsAlertText, prequelsNewItemLabelGO, prequelsRewardTimeLabelGO}.Show(
        world.IsPrequelAdventureWaitingForStartExist(), world.IsPrequelAdventureHasClaimableRewardExist());
}

}  // namespace GVLEngine::LocationStage::Adventures
