/*
 * Leads the player to the first claim. Each check renews the lock, while the routine waits for the
 * ladder to open and to stop scrolling before a hand points at the claim button. Once the first
 * rung is collected, both milestones are learned, and Complete frees the buttons.
 */
#include "game/meta/tutorials/CollectFirstStarRewardTutorialTrigger.h"

#include "engine/data/Fields.h"
#include "engine/ui/controls/Button.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/StarRewardData.h"
#include "game/meta/map/LocationUIManager.h"
#include "game/meta/rewards/StarRewardsGUIBehaviour.h"

namespace GVLEngine::LocationStage::Tutorials {

DERIVED_FIELDS(CollectFirstStarRewardTutorialTrigger, PointerStep, missionRequirement)

bool CollectFirstStarRewardTutorialTrigger::CheckDependencies() {
    return PointerStep::CheckDependencies() && HasResult(missionRequirement);
}

void CollectFirstStarRewardTutorialTrigger::CheckCompletion() {
    KeepLocked();
    // Learning comes before the base's check, so that check already finds the milestones learned
    // in this pass.
    if (Ladder().starRewards.at(0)->saveables.isCollected)
        Learn({Milestone::LOCATIONS_WAIT_FOR_TAP_STAR_REWARD_MENU,
               Milestone::LOCATIONS_WAIT_FOR_COLLECT_FIRST_STAR_REWARD});
    PointerStep::CheckCompletion();
}

void CollectFirstStarRewardTutorialTrigger::Complete() {
    Shell().AllowUIButtons();
    PointerStep::Complete();
}

Routine CollectFirstStarRewardTutorialTrigger::TryShowTapTheButton() {
    while (!Shell().starRewardLayerGO) co_await NextFrame();
    const auto ladder = Shell().starRewardLayerGO->Get<StarRewardsGUIBehaviour>();
    while (!ladder->isScrollFinished || !ladder->GetCurrentRewardsCollectButton()) co_await NextFrame();
    // The button moves with the row, so it is fetched and pointed at only after the scroll has
    // ended.
    tutorializedButton = ladder->GetCurrentRewardsCollectButton();
    handPositionTr = tutorializedButton->object;
    PointAt(handPositionTr);
    co_await KeepTappingOn(ladder);
}

}  // namespace GVLEngine::LocationStage::Tutorials
