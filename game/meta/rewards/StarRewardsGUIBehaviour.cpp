/*
 * Builds the row of star rungs from the reward ladder and the player's star total, and scrolls it
 * sideways. RefreshView destroys the old rungs and makes new ones. The lookups for the tutorials
 * search the list it leaves, so they find nothing until it has run. A timed scroll raises
 * isScrollFinished at its end, and that flag is what the tutorial for the first reward waits for.
 */
#include "game/meta/rewards/StarRewardsGUIBehaviour.h"

#include "engine/data/Fields.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/layout/RectPlace.h"
#include "game/data/DataManager.h"
#include "game/data/campaign/StarRewardData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/player/PlayerData.h"
#include "game/meta/rewards/GameItemInfoButton.h"
#include "game/meta/rewards/StarRewardIntervalBehaviour.h"
#include "game/startup/ui/Tween.h"

namespace GVLEngine::LocationStage {

FIELDS(StarRewardsGUIBehaviour, bgImage, bgEndColor, scrollRect, content, startPos, completedIntervalPrefab,
       currentIntervalPrefab, nextIntervalPrefab, exitBtnEyeCathcer)
OPERATIONS(StarRewardsGUIBehaviour, SkipScroll)

namespace {

const Data::StarRewardData& Ladder() { return *DataManager::SharedInstance->StarRewardData(); }

int Stars() { return DataManager::SharedInstance->PlayerData()->GetStars(); }

bool HasClaimedBefore() {
    return DataManager::SharedInstance->GlobalLearningData()->HasLearned(
        Data::GLOBAL_LEARNING_STATE::LOCATIONS_WAIT_FOR_COLLECT_FIRST_STAR_REWARD);
}

}  // namespace

void StarRewardsGUIBehaviour::OnFrame() {
    // Before the first claim the eye catcher is left as it is. After it, 3 stars show it and 4
    // hide it.
    if (HasClaimedBefore()) SetActive(exitBtnEyeCathcer, Stars() < 4);
}

void StarRewardsGUIBehaviour::RefreshView() {
    using enum StarRewardIntervalStatus;
    // The list is emptied before the loop, so afterwards IntervalOf can find only the rungs added
    // below.
    for (const Ref<StarRewardIntervalBehaviour> interval : std::exchange(starRewardIntervals, {}))
        Destroy(Ref<SceneObject>(interval->object));
    const int total = Stars();
    for (const Shared<Data::StarReward>& reward : Ladder().starRewards) {
        // A rung that runs from 5 to 10 stars is completed at 10, current from 5 to 9 and next at
        // 4. The requirement is tested first, because a total of 10 passes both tests.
        const auto [prefab, status] =
            total >= reward->starRequirement     ? std::pair(completedIntervalPrefab, COMPLETED)
            : total >= reward->starIntervalStart ? std::pair(currentIntervalPrefab, CURRENT)
                                                 : std::pair(nextIntervalPrefab, NEXT);
        const auto interval = MakeCopy(prefab, content)->Get<StarRewardIntervalBehaviour>();
        interval->Init(reward, status);
        starRewardIntervals.Add(interval);
    }
    // The new rungs are arranged before the flag goes up, since ScrollToTarget measures a rung's
    // place once it sees the flag.
    engine::Canvas::Arrange(*object);
    isRefreshed = true;
}

void StarRewardsGUIBehaviour::CloseRewardInfoLabels() {
    for (const Ref<GameItemInfoButton> info : content->GetAllInChildren<GameItemInfoButton>()) info->TryCloseLabel();
}

void StarRewardsGUIBehaviour::ScrollToTarget() {
    if (!HasClaimedBefore()) {
        ScrollTo(1);
        ScrollToTargetObject(startPos, 3);
    } else if (!isRefreshed) {
        // Without a row there is nothing to scroll to, and no Scrolling routine will run to raise
        // the flag, so it is raised here.
        isScrollFinished = true;
    } else if (const Ref<Button> claim = GetCurrentRewardsCollectButton()) {
        ScrollTo(0);
        ScrollToTargetObject(claim->object, 1);
    }
}

// Until the target is in the middle, or the row at its end.
void StarRewardsGUIBehaviour::ScrollToTargetObject(Ref<SceneObject> target, float scrollTime) {
    // The destination is worked out once, at the start, and does not follow a target that moves
    // later. A null target starts no scroll and leaves isScrollFinished alone.
    if (target) StartRoutine(Scrolling(scrollRect->PositionThatCentres(*target).x, scrollTime));
}

void StarRewardsGUIBehaviour::ScrollTo(float position) {
    scrollRect->SetNormalisedPosition({position, scrollRect->NormalisedPosition().y});
}

Routine StarRewardsGUIBehaviour::Scrolling(float to, float seconds) {
    const float from = scrollRect->NormalisedPosition().x;
    // From 1 to 0.2, a share of one half puts the row at 0.6.
    co_await Tween(seconds, Clock::Game, [&](float share) { ScrollTo(engine::Lerp(from, to, share)); });
    co_await NextFrame();
    isScrollFinished = true;
}

Ref<Button> StarRewardsGUIBehaviour::GetCurrentRewardsCollectButton() const {
    const Ref<StarRewardIntervalBehaviour> interval = IntervalOf(Ladder().GetNextClaimable());
    return interval ? interval->collectedBtn->Get<Button>() : nullptr;
}

Ref<SceneObject> StarRewardsGUIBehaviour::GetLastRewardsCollectButtonInTheRow() const {
    // What comes back is the rung's tutorialPos, not its button.
    const Ref<StarRewardIntervalBehaviour> interval = IntervalOf(Ladder().GetLastAvailable());
    return interval ? interval->tutorialPos : nullptr;
}

Ref<StarRewardIntervalBehaviour> StarRewardsGUIBehaviour::IntervalOf(Shared<Data::StarReward> reward) const {
    // The search covers the rungs of the latest refresh. Look again after each RefreshView, as it
    // destroys those found before.
    for (const Ref<StarRewardIntervalBehaviour> interval : starRewardIntervals)
        if (interval->starReward == reward) return interval;
    return nullptr;
}

Routine StarRewardsGUIBehaviour::LerpOutBgAlpha() { return FadeColour(bgImage, bgEndColor, 1); }

// This fades to opaque white, not to whatever colour the image had before.
Routine StarRewardsGUIBehaviour::LerpInBgAlpha() { return FadeColour(bgImage, {1, 1, 1, 1}, 1); }

}  // namespace GVLEngine::LocationStage
