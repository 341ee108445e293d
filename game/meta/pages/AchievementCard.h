#pragma once
#include "game/meta/pages/AchievementCardInGame.h"

namespace GVLEngine::LocationStage::Achievements {

// An achievement in the list: its progress too, and its reward to claim.
class AchievementCard : public AchievementsStage::AchievementCardInGame {
public:
    Ref<SceneObject> moneyRewardPanel, gasolineRewardPanel;
    Ref<Text> moneyRewardValue, gasolineRewardValue;
    Ref<SceneObject> claimButtonGO, completeSignGO, completeSignAnimationGO;
    Ref<SceneObject> progressBarGO, barGO;  // the bar's x scale is the fill
    Ref<Text> progressText;

    void Init(Shared<Data::Achievement> shown) override;
    void Claim();
    DESCRIBED

private:
    void ShowRewardAndButton();
};

}  // namespace GVLEngine::LocationStage::Achievements
