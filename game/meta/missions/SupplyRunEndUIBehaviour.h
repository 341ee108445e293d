#pragma once
#include "game/battle/scripting/outcome/EndScreen.h"
#include "game/data/player/PlayerData.h"

namespace GVLEngine::Data {
struct MissionRewardObj;
struct TipData;
}  // namespace GVLEngine::Data

namespace GVLEngine::PlayState::Management::GUI::MissionEndUI {

// After a supply run: its crate, which an aluminium key opens, and a gold key opens for twice as much. All that it
// holds is given and saved as the key is spent. The template brings the panels of both keys along.
class SupplyRunEndUIBehaviour : public EndScreen {
public:
    Ref<SceneObject> titleGO, crateGO, victoryBgGO, defeatBgGO, victoryGO, defeatGO;
    Ref<Text> missionNameTxt;
    Ref<SceneObject> diffEasyGO, diffNormalGO, diffHardGO, diffNightmareGO;
    Ref<SceneObject> doubleRewardEventHeaderGO, timerWatchGO, timerPanelGO;
    Ref<Text> endTimeTxt, availableTxt, doubleRewardDescTitleTxt;
    Ref<SceneObject> moneyIconPrefab, upgradeItemIconPrefab;
    Ref<Data::TipData> tipData;
    Ref<SceneObject> tipLineGO;
    Ref<Text> tipText;
    Ref<SceneObject> exitButtonGO, rewardButtonGO, doubleRewardButtonGO, afterOpenExitButtonGO, afterOpenRetryButtonGO;
    Ref<Text> rewardButtonInstructionTxt, doubleRewardButtonInstructionTxt;
    Ref<SceneObject> noGoldKeyWarningPrefab;

    Ref<SceneObject> noGoldKeyWarningGO;

    void OnFirstFrame() override { StartRoutine(DoAnimation()); }
    void OnFrame() override;

    void ClickReward() { OpenCrate(Data::CurrencyType::ALU_KEY); }
    void ClickDoubleReward() { OpenCrate(Data::CurrencyType::GOLD_KEY); }
    DESCRIBED

private:
    Routine DoAnimation();
    void ShowOutcome(bool isWon);
    void ShowDoubleRewards();
    void OpenCrate(Data::CurrencyType key);
    int GetDoubleRewardMultiplicator();  // uses up one of the day's runs
    void CalculateRewards(const Data::MissionRewardObj& entry, int byDay, int byKey);
    Routine DoShowRewards();
    Routine ShowWaysOn();

    bool isOpened = false;
};

}  // namespace GVLEngine::PlayState::Management::GUI::MissionEndUI
