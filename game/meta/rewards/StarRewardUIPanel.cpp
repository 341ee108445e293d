/*
 * Sums up the star ladder in a small panel: progress text, bar, the next reward and the signs for
 * claimable ones. RefreshPanel works from the player's real stars, while the two Fake methods draw
 * only the text or the bar for a value passed in. Both ways go through FindInterval, which leaves
 * its result in starStart and starEnd for the drawing that follows.
 */
#include "game/meta/rewards/StarRewardUIPanel.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/data/DataManager.h"
#include "game/data/campaign/StarRewardData.h"
#include "game/data/player/PlayerData.h"

namespace GVLEngine::LocationStage {

FIELDS(StarRewardUIPanel, progressTxt, alertText, rectTr, starIconTr, nextRewardTr, alertGO, eyeCatcherGO, rayLightGO,
       allClaimedGO)

Ref<StarRewardUIPanel> StarRewardUIPanel::SharedInstance;

namespace {

const Data::StarRewardData& Ladder() { return *DataManager::SharedInstance->StarRewardData(); }

}  // namespace

void StarRewardUIPanel::OnWake() { BecomeShared(SharedInstance, this); }

void StarRewardUIPanel::RefreshPanel() {
    const Data::PlayerData& player = *DataManager::SharedInstance->PlayerData();
    const int total = player.GetStars();
    const std::vector<Shared<Data::StarReward>>& rungs = Ladder().starRewards;
    FindInterval(static_cast<float>(total));
    // On a rung that is already collected the goal moves on to the next. With rungs at 10 and 20,
    // 10 stars read 10/10 before collecting and 10/20 after. Writing i + 1 on the left keeps an
    // empty ladder from wrapping the unsigned size.
    for (std::size_t i = 0; i + 1 < rungs.size(); ++i)
        if (rungs[i]->starRequirement == total && rungs[i]->saveables.isCollected)
            starEnd = rungs[i + 1]->starRequirement;
    // Exactly on the last rung the goal is still that rung. Only beyond it does the text count
    // against all available stars, with a full bar.
    if (!rungs.empty() && total > rungs.back()->starRequirement) isCurrentlyMaximized = true;

    ShowText(total, isCurrentlyMaximized ? player.GetAllAvailableStars() : starEnd);
    // The fill is measured from zero and not from starStart: 15 stars towards 20 give 0.75.
    ShowBar(isCurrentlyMaximized ? 1 : static_cast<float>(total) / static_cast<float>(starEnd));
    TryRefreshRewardIcon();
}

void StarRewardUIPanel::TryRefreshRewardIcon() {
    const Shared<Data::StarReward> claimable = Ladder().GetNextClaimable();
    // A reward waiting to be claimed goes before the next goal. If there is neither, the panel
    // shows that all is claimed.
    const Shared<Data::StarReward> next = claimable ? claimable : Ladder().GetNextGoal();
    Destroy(nextRewardGO);
    if (next && next->rewardIconPrefab) nextRewardGO = MakeCopy(next->rewardIconPrefab, nextRewardTr);
    SetActive(allClaimedGO, !next);
    for (const Ref<SceneObject>& sign : {alertGO, eyeCatcherGO, rayLightGO})
        SetActive(sign, static_cast<bool>(claimable));
    alertText->text = std::to_string(Ladder().GetClaimableRewardsCount());
}

void StarRewardUIPanel::FakeRefreshPanelTxt(int fakeStarValue) {
    FindInterval(static_cast<float>(fakeStarValue));
    ShowText(fakeStarValue, starEnd);
}

void StarRewardUIPanel::FakeRefreshPanelBar(float value) {
    FindInterval(value);
    ShowBar(value / static_cast<float>(starEnd));
}

// A value that no rung covers leaves the previous interval in place: between 1 to 10 and 11 to 20,
// a value of 10.5 keeps whichever was found last.
void StarRewardUIPanel::FindInterval(float stars) {
    for (const Shared<Data::StarReward>& rung : Ladder().starRewards) {
        if (stars < static_cast<float>(rung->starIntervalStart)) continue;
        if (stars > static_cast<float>(rung->starRequirement)) continue;
        starStart = rung->starIntervalStart;
        starEnd = rung->starRequirement;
    }
}

void StarRewardUIPanel::ShowText(int stars, int goal) {
    progressTxt->text = std::to_string(stars) + "/" + std::to_string(goal);
}

void StarRewardUIPanel::ShowBar(float fill) { rectTr->SetLocalScale({fill, 1, 1}); }

}  // namespace GVLEngine::LocationStage
