#pragma once
#include "game/Common.h"

namespace engine {
class ScrollView;
}
namespace GVLEngine::Data {
struct StarReward;
}

namespace GVLEngine::LocationStage {

class StarRewardIntervalBehaviour;

// The layer of the star ladder: a row of its rungs that scrolls sideways.
class StarRewardsGUIBehaviour : public Component {
public:
    Ref<Image> bgImage;
    Colour bgEndColor;  // while rewards fly to what lies beneath
    Ref<engine::ScrollView> scrollRect;
    Ref<SceneObject> content, startPos;
    Ref<SceneObject> completedIntervalPrefab, currentIntervalPrefab, nextIntervalPrefab;
    Ref<SceneObject> exitBtnEyeCathcer;

    RefList<StarRewardIntervalBehaviour> starRewardIntervals;
    bool isRefreshed = false, isScrollFinished = false;

    void OnFirstFrame() override { RefreshView(); }
    void OnFrame() override;

    void RefreshView();
    void CloseRewardInfoLabels();

    void ScrollToTarget();  // the first time along the whole ladder, later to the next reward to claim
    void ScrollToTargetObject(Ref<SceneObject> target, float scrollTime);
    void SkipScroll() { isScrollFinished = true; }

    // ---- for the tutorials; absent when nothing can be claimed
    Ref<Button> GetCurrentRewardsCollectButton() const;
    Ref<SceneObject> GetLastRewardsCollectButtonInTheRow() const;

    Routine LerpOutBgAlpha();
    Routine LerpInBgAlpha();
    DESCRIBED

private:
    Ref<StarRewardIntervalBehaviour> IntervalOf(Shared<Data::StarReward> reward) const;
    void ScrollTo(float position);
    Routine Scrolling(float to, float seconds);
};

}  // namespace GVLEngine::LocationStage
