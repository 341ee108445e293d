#pragma once
#include "game/battle/scripting/outcome/EndScreen.h"
#include "game/legacy/ui/OldStage.h"

namespace GVLEngine::Data {
struct HeroData;
struct MissionResultData;
struct TipData;
}  // namespace GVLEngine::Data

namespace GVLEngine::Deprecated {

class FlyingUIIcon;

class HeroXPRewardContainer : public Component {
public:
    Ref<SceneObject> xpBar;  // its x scale is the fill
    Ref<Text> xpLevelText;
    Ref<Image> portrait;
    Ref<AnimationMachine> animator;
    DESCRIBED
};

// A mission's end as a scene of its own: the money, each hero's experience, then a tip or an offer of more money. Clips
// start each count, through `MissionEndStageEvents`.
class MissionEndStageManager : public OldStage {
public:
    using RewardType = GVLEngine::PlayState::Management::GUI::MissionEndUI::RewardType;
    using RewardData = GVLEngine::PlayState::Management::GUI::MissionEndUI::RewardData;

    static Ref<MissionEndStageManager> SharedInstance;

    Ref<Data::PlayerData> playerData;
    Ref<Data::MissionResultData> missionResultData;
    Ref<SceneObject> mainMissionHeaderSUCCESS_prefab, heroMissionHeaderSUCCESS_prefab, sideMissionHeaderSUCCESS_prefab,
        missionHeaderFAIL_prefab, headerTransform;
    Ref<SceneObject> moneyIcon_prefab, rewardListTransform, heroPanel_prefab, heroListTransform;
    Ref<AnimationMachine> tipLineAnimator, continueBtnAnimator, advert;
    Ref<Text> tipText;
    Ref<Data::TipData> tipData;
    Ref<FlyingUIIcon> flyingUIIcon;

    std::vector<RewardData> rewardIconList;
    int currentRewardID = 0, nextRewardID = 0, currentHeroID = 0, adCounter = 0;
    Ref<HeroXPRewardContainer> heroXPRewardContainer;

    void OnWake() override;
    void OnFirstFrame() override;

    void ShowNextReward();
    void ShowCurrentRewardValue() { StartRoutine(CountRewardValue()); }
    void ShowNextHeroXPResult();
    void ShowCurrentHeroXPValue();
    void ShowTipLine();
    void ShowContinueBtn();
    void GetReward(RewardType rewardType);  // the next extra one, unless the last is still on its way
    void GetMoneyReward() { GetReward(RewardType::MONEY); }
    DESCRIBED

private:
    void ShowHeader();
    Routine CountRewardValue();
    Routine CountHeroXPValue();
    void ShowXP(const Data::HeroData& hero, int level, float xp);
    Routine RewardProcess(RewardType rewardType);

    bool isRewarding = false;
};

// Beside each machine of the stage.
class MissionEndStageEvents : public Component {
public:
    void ShowNextReward() { MissionEndStageManager::SharedInstance->ShowNextReward(); }
    void ShowCurrentRewardValue() { MissionEndStageManager::SharedInstance->ShowCurrentRewardValue(); }
    void ShowCurrentHeroXPValue() { MissionEndStageManager::SharedInstance->ShowCurrentHeroXPValue(); }
    void ShowContinueBtn() { MissionEndStageManager::SharedInstance->ShowContinueBtn(); }
    DESCRIBED
};

}  // namespace GVLEngine::Deprecated
