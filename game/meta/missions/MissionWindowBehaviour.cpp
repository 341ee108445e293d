/*
 * Fills the window of one mission and starts the mission from it. Init hides the optional parts,
 * keeps the mission and lets its type decide what is drawn. A supply run lets the player choose a
 * difficulty, and each choice redraws its rewards and the stars it needs, while prequels, episodes
 * and side missions show the one they have. Go checks keys and squad, locks the controls, and
 * after half a second closes the window and hands the mission to LaunchMission. The chosen
 * difficulty is kept on the mission, not in the window.
 */
#include "game/meta/missions/MissionWindowBehaviour.h"

#include "engine/core/waiting/Scheduler.h"
#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/DropDown.h"
#include "game/data/SceneRecords.h"
#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/items/UpgradeItemSynergyTypeListData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/TeamData.h"
#include "game/meta/heroes/equipment/SynergyInfoCardBehaviour.h"
#include "game/meta/map/ClickManager.h"
#include "game/meta/map/LocationUIManager.h"
#include "game/meta/missions/MissionLaunch.h"
#include "game/startup/audio/AudioManager.h"
#include "game/startup/scenes/SceneChanger.h"

namespace GVLEngine::LocationStage::Windows {

DERIVED_FIELDS(MissionWindowBehaviour, ClosingWindow, contentPic, unlockedContent, missionType, heroName,
               missionTypeText, heroNameText, missionNameText, descriptionText, xpRewardRef, moneyRewardRef,
               gasRewardRef, busShieldRewardRef, heroRewardRef, supportItemRewardRef, aluKeyRewardRef,
               goldKeyBoxRewardRef, xpRewardVolumenTxt, moneyRewardVolumenTxt, heroThumbPicRef, supportItemThumbPicRef,
               rookieItemRewardRef, survivorItemRewardRef, urbanItemRewardRef, artistItemRewardRef, rangerItemRewardRef,
               gamblerItemRewardRef, bossItemRewardRef, militaryItemRewardRef, firefighterItemRewardRef,
               pyromaniacItemRewardRef, shockwaveItemRewardRef, streetFighterItemRewardRef, biochemistItemRewardRef,
               coolguyItemRewardRef, synergyInfoCardGO, difficultyDisplayGO, difficultyEasyRef, difficultyNormalRef,
               difficultyHardRef, difficultyNightmareRef, difficultySelectGO, difficultySelect, freeButtonRef,
               starRequirementGO, starRequirementTxt, closeBtn, playCutSceneBtn, playCutSceneBtnGO,
               airdropRunTutorialLabelGO, prequelTutorialLabelGO, noKeysWarningPrefab, noSquadWarningPrefab)
OPERATIONS(MissionWindowBehaviour, SetDifficultyFilter, Go, PlayCutSceneOnly, ClickRookieRewardIcon,
           ClickSurvivorRewardIcon, ClickUrbanRewardIcon, ClickArtistRewardIcon, ClickRangerRewardIcon,
           ClickGamblerRewardIcon, ClickBossRewardIcon, ClickMilitaryRewardIcon, ClickFirefighterRewardIcon,
           ClickPyromaniacRewardIcon, ClickShockwaveRewardIcon, ClickStreetFighterRewardIcon, ClickBiochemistRewardIcon,
           ClickCoolguyRewardIcon, CloseSynergyInfo)

namespace {

using Data::MissionDifficulty;
using Data::MissionType;
using Events::LocationUIManager;
using enum Data::GLOBAL_LEARNING_STATE;

// By difficulty.
constexpr const char* difficultyNames[] = {"Easy", "Normal", "Hard", "Nightmare"};
// The position is the difficulty as a number, so both lists must keep the order of
// MissionDifficulty: Hard is 2 and promises 105.
constexpr int promisedCash[] = {30, 60, 105, 120};

// A story episode shows the same xp at each difficulty. The second amount is for the backstory of
// a hero who is past level 1.
constexpr int promisedStoryXp = 20, promisedLaterPrequelXp = 25;

void ShowAmount(Ref<SceneObject> icon, Ref<Text> text, int amount) {
    icon->SetActive(true);
    text->text = std::to_string(amount);
}

void ShowPicture(Ref<SceneObject> icon, Ref<Image> image, Ref<Picture> picture) {
    icon->SetActive(true);
    image->picture = picture;
}

}  // namespace

void MissionWindowBehaviour::Init(Ref<Data::MissionData> mission) {
    // The drawing methods mostly switch on what their mission has, so the optional rewards and
    // both difficulty displays have to be off before they run.
    HideLoot();
    for (const Ref<SceneObject>& part : {xpRewardRef, moneyRewardRef, gasRewardRef, busShieldRewardRef, heroRewardRef,
                                         supportItemRewardRef, difficultyDisplayGO, difficultySelectGO})
        SetActive(part, false);
    PlayUISound("OpenWindow1");
    // Has to be set before the switch below, since the drawing methods take no mission and read
    // this field.
    missionData = mission;
    SetActive(unlockedContent, true);
    contentPic->picture = mission->contentPic;
    playCutSceneBtnGO->SetActive(!mission->cutsceneName.empty());
    if (missionNameText) missionNameText->text = mission->title;
    descriptionText->text = mission->description;

    switch (mission->missionType) {
        case MissionType::SURVIVOR_PREQUEL_MISSION: return DrawPrequel();
        case MissionType::STORY_EPISODE_MISSION: return DrawStoryEpisode();
        case MissionType::SUPPLY_RUN: return DrawSupplyRun();
        // A weekly mission gets just the common parts: picture, title, description and, if it has
        // one, the button for its cutscene.
        case MissionType::WEEKLY_EVENT_MISSION: return;
        case MissionType::SIDE_MISSION:
            missionTypeText->text = "Spec Ops";
            heroName->SetActive(false);
            return DrawDifficulty();
    }
}

void MissionWindowBehaviour::DrawPrequel() {
    // The hero of a backstory is the first one that its adventure requires, so that list must not
    // be empty.
    const Ref<Data::HeroData> hero = missionData->GetAdventure()->requiredHeroes.at(0);
    const bool isBeginner = Records().SurvivorsData()->GetSurvivorByHeroData(hero)->saveables.heroLvl == 1;
    missionTypeText->text = "Backstory Mission";
    heroNameText->text = hero->name;
    // At level 1 the amount comes from the mission's own reward. From level 2 on the window shows
    // 25, whatever the mission holds.
    ShowAmount(xpRewardRef, xpRewardVolumenTxt,
               isBeginner ? missionData->rewardRegular.xpRewardVolumen : promisedLaterPrequelXp);
    DrawDifficulty();
    SetActive(prequelTutorialLabelGO, Records().GlobalLearningData()->LearnOnce(LOCATIONS_WAIT_FOR_SEE_PREQUEL_RULES));
}

void MissionWindowBehaviour::DrawStoryEpisode() {
    missionTypeText->text = "Campaign";
    heroNameText->text = missionData->GetAdventure()->adventureName;
    ShowAmount(xpRewardRef, xpRewardVolumenTxt, promisedStoryXp);
    ShowAmount(moneyRewardRef, moneyRewardVolumenTxt, promisedCash[static_cast<int>(missionData->difficulty)]);
    if (const Ref<Data::HeroData> hero = missionData->heroDataReward)
        ShowPicture(heroRewardRef, heroThumbPicRef, hero->heroUIThumbOffSprite);
    // The picture is borrowed from the icon prefab of the matching deployable, so that prefab
    // needs an Image.
    if (const auto table = missionData->supportItemDataReward)
        ShowPicture(supportItemRewardRef, supportItemThumbPicRef,
                    Records().DeployablesData()->GetDeployable2(table)->flyingIconPrefab->Get<Image>()->picture);
    SetActive(busShieldRewardRef, static_cast<bool>(missionData->busShieldData));
    DrawDifficulty();
}

void MissionWindowBehaviour::DrawSupplyRun() {
    missionType->SetActive(false);
    heroName->SetActive(false);
    difficultySelectGO->SetActive(true);
    // The stored difficulty is put in silently, since this is no choice by the player and the
    // rewards are drawn below anyway. The number serves as the option's index, so the options have
    // to stand in the order of the difficulties.
    difficultySelect->SetSilently(static_cast<int>(missionData->selectedDifficult));
    difficultySelect->onChange.Add(this, &MissionWindowBehaviour::OnDifficultyDropdownValueChanged);
    ReDrawSupplyRunRewards();
    SetActive(airdropRunTutorialLabelGO,
              Records().GlobalLearningData()->LearnOnce(LOCATIONS_WAIT_FOR_SEE_AIRDROP_RUN_RULES));
}

// Of a mission that has only one, and needs no stars.
void MissionWindowBehaviour::DrawDifficulty() {
    difficultyDisplayGO->SetActive(true);
    const Ref<SceneObject> badges[] = {difficultyEasyRef, difficultyNormalRef, difficultyHardRef,
                                       difficultyNightmareRef};
    for (int i = 0; i < std::ssize(badges); ++i) SetActive(badges[i], i == static_cast<int>(missionData->difficulty));
    // With 0 stars needed, the start button is shown to everyone.
    ShowGo(0);
}

// Finds the difficulty by the text of the option: "Hard" gives 2. A text that matches none of the
// names leaves the choice as it was, and the rewards are redrawn in either case.
void MissionWindowBehaviour::OnDifficultyDropdownValueChanged(int index) {
    for (int difficulty = 0; difficulty < std::ssize(difficultyNames); ++difficulty)
        if (difficultySelect->options.at(index) == difficultyNames[difficulty]) SetDifficultyFilter(difficulty);
    ReDrawSupplyRunRewards();
}

void MissionWindowBehaviour::SetDifficultyFilter(int difficulty) {
    // Since the choice is written to the mission, DrawSupplyRun can offer it again when the window
    // is next filled.
    missionData->selectedDifficult = static_cast<MissionDifficulty>(difficulty);
}

void MissionWindowBehaviour::ReDrawSupplyRunRewards() {
    const int difficulty = static_cast<int>(missionData->selectedDifficult);
    // Easy needs no stars, and the other three have their own limit on the mission. The array is
    // in the order of the difficulties.
    ShowGo(std::array{0, missionData->requiredStarsForNormal, missionData->requiredStarsForHard,
                      missionData->requiredStarsForNightmare}[difficulty]);
    // Items of the difficulty chosen before would otherwise stay, because the loop below only
    // switches icons on.
    HideLoot();
    // Needs an entry for each difficulty that can be chosen, in the same order, since the
    // difficulty is the index.
    const Data::MissionRewardObj& reward = missionData->rewardSupplyRun.at(difficulty);
    if (reward.xpReward) ShowAmount(xpRewardRef, xpRewardVolumenTxt, reward.xpRewardVolumen);
    if (reward.moneyReward) ShowAmount(moneyRewardRef, moneyRewardVolumenTxt, reward.moneyRewardVolumen);
    if (!reward.upgradeItems) return;
    // The number of the synergy is the position of its icon in ItemIcons.
    for (const Data::MissionRewardUpgradeItemObj& item : reward.upgradeItemList)
        SetActive(ItemIcons()[static_cast<int>(item.synergy)], true);
}

// Shows either the start button or the requirement, never both. With 10 stars needed, a player
// with 10 gets the button and one with 9 sees the requirement.
void MissionWindowBehaviour::ShowGo(int starsNeeded) {
    const bool hasStars = Records().PlayerData()->GetStars() >= starsNeeded;
    freeButtonRef->SetActive(hasStars);
    starRequirementGO->SetActive(!hasStars);
    starRequirementTxt->text = std::to_string(starsNeeded);
}

void MissionWindowBehaviour::HideLoot() {
    SetActive(aluKeyRewardRef, false);
    SetActive(goldKeyBoxRewardRef, false);
    for (const Ref<SceneObject>& icon : ItemIcons()) SetActive(icon, false);
}

// The order has to follow the Synergy enum, because ReDrawSupplyRunRewards uses its numbers as
// positions here. A synergy added to the enum needs its icon at the same place and a larger array,
// or the wrong icon would light up.
std::array<Ref<SceneObject>, 14> MissionWindowBehaviour::ItemIcons() const {
    return {rookieItemRewardRef,      survivorItemRewardRef,   urbanItemRewardRef,     artistItemRewardRef,
            rangerItemRewardRef,      gamblerItemRewardRef,    bossItemRewardRef,      militaryItemRewardRef,
            firefighterItemRewardRef, pyromaniacItemRewardRef, shockwaveItemRewardRef, streetFighterItemRewardRef,
            biochemistItemRewardRef,  coolguyItemRewardRef};
}

void MissionWindowBehaviour::ShowSynergyInfo(Synergy synergy) {
    CloseSynergyInfo();
    synergyInfoCardGO->SetActive(true);
    synergyInfoCardGO->Get<Heroes::SynergyInfoCardBehaviour>()->Init(
        Data::UpgradeItemSynergyTypeListData::FindAuthored(synergy));
}

void MissionWindowBehaviour::CloseSynergyInfo() { SetActive(synergyInfoCardGO, false); }

// ---- opening and closing

void MissionWindowBehaviour::Opened() {
    Events::ClickManager::SetControlMode(Events::ControlMode::REMOTE);
    // Closed undoes this with AllowUIButtons, so the two have to stay a pair, or the buttons of
    // the map would be left as they are here.
    LocationUIManager::SharedInstance->RemoteUIButtons();
}

void MissionWindowBehaviour::Close() {
    // Another call during the closing ends here, so the sounds are not played twice.
    if (!StartClosing()) return;
    CloseSynergyInfo();
    SetActive(airdropRunTutorialLabelGO, false);
    SetActive(prequelTutorialLabelGO, false);
    PlayUISound("Click1");
    PlayUISound("CloseWindow1");
}

void MissionWindowBehaviour::Closed() {
    // The buttons of the map come back when the window has closed, not when Close is called.
    LocationUIManager::SharedInstance->AllowUIButtons();
    ClosingWindow::Closed();
}

// ---- the launch

void MissionWindowBehaviour::Go() {
    // The button can still be tapped while the window closes, and such a tap must not launch
    // anything.
    if (IsClosing()) return;
    const Data::PlayerSaveableMetaData& wallet = Records().PlayerData()->saveables;
    // One key of either kind is enough: 0 aluKey and 1 goldKey pass, 0 of both stops the launch.
    // Brass keys do not count here.
    if (missionData->missionType == MissionType::SUPPLY_RUN && wallet.aluKeyNum <= 0 && wallet.goldKeyNum <= 0) {
        // Further taps find the warning that is already there, so copies do not pile up.
        if (!noKeysWarningGO) noKeysWarningGO = MakeCopy(noKeysWarningPrefab, object);
        return;
    }
    // A battle without a hero could be neither played nor left. Backstories and side missions bring their own.
    const MissionType type = missionData->missionType;
    const bool needsSquad = type != MissionType::SURVIVOR_PREQUEL_MISSION && type != MissionType::SIDE_MISSION;
    // This covers story episodes, supply runs and weekly missions, for which one hero in the team
    // is enough.
    if (needsSquad && Records().TeamData()->saveables.heroes.empty()) {
        if (!noSquadWarningGO) noSquadWarningGO = MakeCopy(noSquadWarningPrefab, object);
        return;
    }
    PrepareGo();
}

void MissionWindowBehaviour::PrepareGo() {
    // The launch comes half a second later. Until then a second tap could start it twice, and the
    // other two buttons could close the window or leave for the cutscene.
    for (const Ref<Button>& button : {freeButtonRef->Get<Button>(), closeBtn, playCutSceneBtn})
        button->interactable = false;
    // Else a difficulty could still be chosen for which the player lacks the stars.
    difficultySelect->interactable = false;
    StartMission();
}

void MissionWindowBehaviour::StartMission() {
    PlayUISound("SpendGas");
    // The mission is read when the wait is over and not when it begins, so missionData has to stay
    // the same until then.
    CallAfter(0.5, [this] { DoStartMission(); });
}

void MissionWindowBehaviour::DoStartMission() {
    if (IsSceneBeingLeft()) return;  // for another account
    // LaunchMission may show a popup and stay on the map, so the window has to be on its way out
    // before that.
    Close();
    LaunchMission(missionData);
}

// Goes past the launch, so no wallet is noted, no mission is set to load, and neither keys nor a
// squad are asked for.
void MissionWindowBehaviour::PlayCutSceneOnly() { ReplayCutscene(missionData); }

}  // namespace GVLEngine::LocationStage::Windows
