/*
 * Declares the window for a single mission. Init takes the mission, and the drawing functions are
 * split by kind into prequel, story episode and supply run, with difficulty and supply run rewards
 * drawn by functions of their own. Fourteen click handlers without arguments all end in
 * ShowSynergyInfo, each with its own synergy. The public Ref fields are the scene parts and
 * prefabs that these functions work on.
 */
#pragma once
#include "game/data/items/UpgradeItem.h"
#include "game/meta/map/ClosingWindow.h"

namespace engine {
// Named here without its header, because the class holds it just through a Ref; code that calls
// its methods has to include the full type.
class DropDown;
}
namespace GVLEngine::Data {
struct MissionData;
}

namespace GVLEngine::LocationStage::Windows {

// Tells what a mission is and what it pays, and launches it.
class MissionWindowBehaviour : public ClosingWindow {
    using Synergy = Data::UpgradeItemSynergyType;

public:
    Ref<Image> contentPic;
    Ref<SceneObject> unlockedContent, missionType, heroName;
    Ref<Text> missionTypeText, heroNameText, missionNameText, descriptionText;

    Ref<SceneObject> xpRewardRef, moneyRewardRef, gasRewardRef, busShieldRewardRef, heroRewardRef, supportItemRewardRef,
        aluKeyRewardRef, goldKeyBoxRewardRef;
    Ref<Text> xpRewardVolumenTxt, moneyRewardVolumenTxt;
    Ref<Image> heroThumbPicRef, supportItemThumbPicRef;
    // There are fourteen icons, one for each click handler below and as many as ItemIcons returns.
    // A further synergy needs a field, a handler, a larger array and an entry in it.
    Ref<SceneObject> rookieItemRewardRef, survivorItemRewardRef, urbanItemRewardRef, artistItemRewardRef,
        rangerItemRewardRef, gamblerItemRewardRef, bossItemRewardRef, militaryItemRewardRef, firefighterItemRewardRef,
        pyromaniacItemRewardRef, shockwaveItemRewardRef, streetFighterItemRewardRef, biochemistItemRewardRef,
        coolguyItemRewardRef;
    Ref<SceneObject> synergyInfoCardGO;

    Ref<SceneObject> difficultyDisplayGO, difficultyEasyRef, difficultyNormalRef, difficultyHardRef,
        difficultyNightmareRef;
    Ref<SceneObject> difficultySelectGO;  // of a supply run
    Ref<engine::DropDown> difficultySelect;

    Ref<SceneObject> freeButtonRef;  // Go
    Ref<SceneObject> starRequirementGO;
    Ref<Text> starRequirementTxt;
    Ref<Button> closeBtn, playCutSceneBtn;
    Ref<SceneObject> playCutSceneBtnGO;
    Ref<SceneObject> airdropRunTutorialLabelGO, prequelTutorialLabelGO, noKeysWarningPrefab, noSquadWarningPrefab;

    Ref<Data::MissionData> missionData;
    Ref<SceneObject> noKeysWarningGO, noSquadWarningGO;

    // WindowManager calls this straight after copying the prefab, so the window gets its mission
    // from here and not from the prefab.
    void Init(Ref<Data::MissionData> mission);
    void Opened() override;
    void Close() override;
    void Closed() override;

    void OnDifficultyDropdownValueChanged(int index);
    void SetDifficultyFilter(int difficulty);
    void Go();
    void PlayCutSceneOnly();

    void ClickRookieRewardIcon() { ShowSynergyInfo(Synergy::Rookie); }
    void ClickSurvivorRewardIcon() { ShowSynergyInfo(Synergy::Survivor); }
    void ClickUrbanRewardIcon() { ShowSynergyInfo(Synergy::Urban); }
    void ClickArtistRewardIcon() { ShowSynergyInfo(Synergy::Artist); }
    void ClickRangerRewardIcon() { ShowSynergyInfo(Synergy::Ranger); }
    void ClickGamblerRewardIcon() { ShowSynergyInfo(Synergy::Gambler); }
    void ClickBossRewardIcon() { ShowSynergyInfo(Synergy::Boss); }
    void ClickMilitaryRewardIcon() { ShowSynergyInfo(Synergy::Military); }
    void ClickFirefighterRewardIcon() { ShowSynergyInfo(Synergy::Firefighter); }
    void ClickPyromaniacRewardIcon() { ShowSynergyInfo(Synergy::Pyromaniac); }
    void ClickShockwaveRewardIcon() { ShowSynergyInfo(Synergy::Shockwave); }
    void ClickStreetFighterRewardIcon() { ShowSynergyInfo(Synergy::Street_Fighter); }
    // The icon's name and the synergy's name differ here: the biochemist icon stands for
    // Biohazard_Chemist.
    void ClickBiochemistRewardIcon() { ShowSynergyInfo(Synergy::Biohazard_Chemist); }
    void ClickCoolguyRewardIcon() { ShowSynergyInfo(Synergy::Cool_Guy); }
    void CloseSynergyInfo();
    DESCRIBED

private:
    void DrawPrequel();
    void DrawStoryEpisode();
    void DrawSupplyRun();
    void DrawDifficulty();
    void ReDrawSupplyRunRewards();
    void ShowGo(int starsNeeded);
    void HideLoot();
    // The size is part of the type. An initialiser with fewer than fourteen entries still compiles
    // and leaves the rest as default Refs, so count the entries after a change.
    std::array<Ref<SceneObject>, 14> ItemIcons() const;  // by synergy
    void ShowSynergyInfo(Synergy synergy);
    void PrepareGo();
    void StartMission();
    void DoStartMission();
};

}  // namespace GVLEngine::LocationStage::Windows
