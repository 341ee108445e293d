#pragma once
#include "game/battle/scripting/outcome/EndScreen.h"

namespace GVLEngine::Business::Marketing {
class AdwertPanel;
}
namespace GVLEngine::Data {
struct MissionData;
struct TipData;
}  // namespace GVLEngine::Data

namespace GVLEngine::PlayState::Management::GUI::MissionEndUI {

// The end screen of story, prequel and side missions. It shows what has been paid out, and offers more money for
// advertisements.
class RegularMissionEndBehaviour : public EndScreen {
public:
    Ref<SceneObject> defeatGO, hintBuffGO, victoryBgGO;
    Ref<SceneObject> starsGO, stars0GO, stars1GO, stars2GO, stars3GO;  // the row, and how it looks with 0 to 3 stars
    Ref<SceneObject> paffTr1, paffTr2, paffTr3;
    Ref<SceneObject> moneyIconPrefab;
    Ref<SceneObject> adTransform, advertPrefab;
    Ref<Data::TipData> tipData;
    Ref<SceneObject> tipLineGO;
    Ref<Text> tipText;
    Ref<SceneObject> okButtonMiddleGO;

    int starsCollected = 0;
    Ref<Business::Marketing::AdwertPanel> advert;  // the offer that is shown
    int adCounter = 0;                             // offers that are over

    void OnFirstFrame() override;

    void ShowAnAd(const std::string& placementID);
    void GetReward(RewardType rewardType);  // pays the shown offer, once
    DESCRIBED

private:
    Routine DoAnimation();
    Routine ShowStars();
    void ShowTip();
    void TryShowNextAd();
    Routine FlyAdMoney(int amount);

    Ref<Data::MissionData> mission;
    bool isOfferOpen = false;
};

}  // namespace GVLEngine::PlayState::Management::GUI::MissionEndUI
