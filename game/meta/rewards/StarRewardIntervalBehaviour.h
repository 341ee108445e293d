#pragma once
#include "game/Common.h"

namespace GVLEngine::Data {
struct StarReward;
}

namespace GVLEngine::LocationStage {

enum class StarRewardIntervalStatus { COMPLETED, CURRENT, NEXT };

// One rung of the star ladder, with the stretch of the road that leads up to it.
class StarRewardIntervalBehaviour : public Component {
public:
    bool isCurrent = false;   // the template has a fill ...
    Ref<SceneObject> rectTr;  // ... which is this one's x scale
    Ref<Text> starRequriementText, amountTxt;
    Ref<SceneObject> currentStateGO;  // marks the player's stars
    Ref<Text> currentStarValueText;
    Ref<SceneObject> rewardIconTr, rewardLargeIconTr;
    Ref<SceneObject> collectedBtn, rayLightGO, claimedGO, tutorialPos;
    Ref<SceneObject> warningTextTr, warningTextPrefab;

    Shared<Data::StarReward> starReward;
    StarRewardIntervalStatus status{};
    Ref<SceneObject> rewardIconGO, warningTextGO;

    void Init(Shared<Data::StarReward> reward, StarRewardIntervalStatus status);
    Shared<Data::StarReward> GetStarReward() const { return starReward; }
    void TryCollectReward();  // strictly in the ladder's order
    DESCRIBED

private:
    void DrawReward();
    void DrawIntervalReward(Ref<SceneObject> icon, int amount, Ref<SceneObject> parent);
    void ShowMarker(float fill, int stars);
    bool Grant();
    void SaveGrant();
};

}  // namespace GVLEngine::LocationStage
