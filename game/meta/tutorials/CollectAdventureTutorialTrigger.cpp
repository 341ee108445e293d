/*
 * Leads the player through the open ladder up to an adventure's claim. While several rewards wait,
 * a bubble marks the last available rung. When one is left, the menu is locked and a hand points
 * at its button. CheckCompletion stops this routine when the layer is gone or the unlock screen is
 * up, and later starts it again from the top.
 */
#include "game/meta/tutorials/CollectAdventureTutorialTrigger.h"

#include "engine/data/Fields.h"
#include "engine/ui/controls/Button.h"
#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/StarRewardData.h"
#include "game/meta/map/LocationUIManager.h"
#include "game/meta/rewards/NewStuffUnlocksUI.h"
#include "game/meta/rewards/StarRewardsGUIBehaviour.h"
#include "game/startup/ui/tutorial/TutorialTextBubble.h"

namespace GVLEngine::LocationStage::Tutorials {

DERIVED_FIELDS(CollectAdventureTutorialTrigger, PointerStep, adventureData, intentionBubbleGO)

void CollectAdventureTutorialTrigger::CheckCompletion() {
    // The adventure must stand on the ladder, as its rung is read at once.
    if (Ladder().GetStarRewardForThisItem(adventureData)->saveables.isCollected) {
        // Learning comes before the requirements are checked, so those that rest on this milestone
        // can be met in the same pass.
        Learn({Milestone::LOCATIONS_WAIT_FOR_COLLECT_FIRST_ADVENTURE});
        if (CheckRequirements()) return Complete();
    }
    if (!Shell().starRewardLayerGO || UnlockEvents::NewStuffUnlocksUI::SharedInstance) {
        HidePointers();
        showTutorial.Stop();
    } else if (!showTutorial.IsRunning()) {
        OnActivated();
    }
}

void CollectAdventureTutorialTrigger::Complete() {
    Shell().AllowUIButtons();
    PointerStep::Complete();
}

// Each claim builds the row anew, so the bubble's place is looked for again and again.
Routine CollectAdventureTutorialTrigger::TryShowTapTheButton() {
    while (!Shell().starRewardLayerGO) co_await NextFrame();
    const auto ladder = Shell().starRewardLayerGO->Get<StarRewardsGUIBehaviour>();
    // With three rewards to claim, the loop ends after two claims, once the remaining one has a
    // button. The body runs at least once, so the bubble is placed even for a single reward.
    do {
        co_await NextFrame();
        if (!ladder) co_return;
        const Ref<SceneObject> lastRung = ladder->GetLastRewardsCollectButtonInTheRow();
        intentionBubbleGO->Get<Utils::TutorialTextBubble>()->SetObjectToShow(lastRung);
        intentionBubbleGO->SetActive(static_cast<bool>(lastRung));
    } while (Ladder().GetClaimableRewardsCount() > 1 || !ladder->GetCurrentRewardsCollectButton());

    tutorializedButton = ladder->GetCurrentRewardsCollectButton();
    handPositionTr = tutorializedButton->object;
    Lock();
    // The claims before may have left the rung beyond the screen's edge, and the cover stays where it is laid.
    constexpr float scrollSeconds = 1;
    ladder->ScrollToTargetObject(handPositionTr, scrollSeconds);
    // The scroll runs as a routine of its own, so this one waits out the same time before it
    // points.
    co_await Seconds(scrollSeconds);
    PointAt(handPositionTr);
    co_await KeepTappingOn(ladder);
}

void CollectAdventureTutorialTrigger::HidePointers() {
    HideHand();
    SetActive(intentionBubbleGO, false);
}

}  // namespace GVLEngine::LocationStage::Tutorials
