/*
 * Turns the choice of a mission into a change of scene. The wallet is noted first, while it still
 * holds what the player had before the mission, and then the mission's type decides the way out. A
 * story episode may give a barricade, stop at a popup or pass through a cutscene, while other
 * types go to a comic or straight to the battle. What the next scene has to know is left in the
 * shared records before the fade starts.
 */
#include "game/meta/missions/MissionLaunch.h"

#include "game/data/Find.h"
#include "game/data/SceneRecords.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/data/campaign/StarRewardData.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/SupportItemsData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/player/UserNavigationData.h"
#include "game/meta/map/LocationUIManager.h"
#include "game/save/GameSaveManager.h"
#include "game/startup/scenes/SceneChanger.h"

namespace GVLEngine::LocationStage {

namespace {

using Data::CutsceneCommand;
using Data::MissionType;
using Data::UnitStatus;
using SaveGame::GameSaveManager;

Shared<Data::StarReward> RungOf(const std::string& supportItem) {
    return FindFirst(Records().StarRewardData()->starRewards,
                     [&](const Data::StarReward& rung) { return rung.supportItemName == supportItem; });
}

// Does nothing once the barricade has left LOCKED, so playing the episode again neither resets its
// status nor adds it twice.
void GiveBarricade() {
    const Shared<Data::Deployable> barricade = Records().DeployablesData()->GetDeployableByName("Barricade");
    if (barricade->saveable.status != UnitStatus::LOCKED) return;
    barricade->SetStatus(UnitStatus::UNLOCKED_NEW);
    // With three or more unlocked slots the barricade is unlocked but not added here.
    if (Records().PlayerData()->saveables.unlockedSupportItemSlotCount <= 2)
        Records().SupportItemsData()->UnlockAndAddNewFreeDeployable(barricade->deployableData);
    // The star reward with the same item counts as collected from now on, since the player already
    // has what it would give.
    if (const Shared<Data::StarReward> rung = RungOf("Barricade")) rung->saveables.isCollected = true;
    TrySave(&GameSaveManager::SaveSupportItemDataToFirestore);
    TrySave(&GameSaveManager::SaveStarRewardDataToFirestore);
}

// A collected reward is not enough: the turret itself must also have left LOCKED.
bool HasTurret() {
    return RungOf("Turret")->saveables.isCollected &&
           Records().DeployablesData()->GetDeployableByName("Turret")->saveable.status != UnitStatus::LOCKED;
}

void PlayCutscene(const Data::MissionData& mission, CutsceneCommand afterwards) {
    Records().UserNavigationData()->cutsceneCommand = afterwards;
    FadeToScene(mission.cutsceneName, false);
}

void LaunchStoryEpisode(const Data::MissionData& mission) {
    if (mission.title == "Crazy World") GiveBarricade();
    Events::LocationUIManager& shell = *Events::LocationUIManager::SharedInstance;
    // This way out starts no fade, so the player stays on the map. The next launch notes the
    // wallet and the mission again.
    if (mission.title == "On The Road" && !HasTurret()) return shell.ShowPopup(shell.claimYourStarRewardPopupPrefab);
    if (mission.cutsceneName.empty()) return FadeToScene(mission.sceneName, true);
    PlayCutscene(mission, CutsceneCommand::TO_MISSION);
}

}  // namespace

void NoteWallet() {
    Data::MissionResultData& result = *Records().MissionResultData();
    const Data::PlayerSaveableMetaData& wallet = Records().PlayerData()->saveables;
    result.moneyBeforeMission = wallet.moneyNum;
    result.aluKeyBeforeMission = wallet.aluKeyNum;
    result.brassKeyBeforeMission = wallet.brassKeyNum;
    result.goldKeyBeforeMission = wallet.goldKeyNum;
}

void LeaveForComicOrBattle(Ref<Data::MissionData> mission) {
    const MissionType type = mission->missionType;
    if (type == MissionType::WEEKLY_EVENT_MISSION) return;
    Records().PlayerData()->missionDataToLoad = mission;
    // The comic name counts for these two types alone. A supply run loads its battle scene even if
    // a comic is named.
    const bool mayHaveComic = type == MissionType::SURVIVOR_PREQUEL_MISSION || type == MissionType::SIDE_MISSION;
    const bool hasComic = mayHaveComic && !mission->comicName.empty();
    FadeToScene(hasComic ? mission->comicName : mission->sceneName, !hasComic);
}

void LaunchMission(Ref<Data::MissionData> mission) {
    NoteWallet();
    if (mission->missionType != MissionType::STORY_EPISODE_MISSION) return LeaveForComicOrBattle(mission);
    // Set before the episode starts, since a cutscene is given no mission, only the command to go
    // on to one.
    Records().PlayerData()->missionDataToLoad = mission;
    LaunchStoryEpisode(*mission);
}

void ReplayCutscene(Ref<Data::MissionData> mission) {
    if (!mission->cutsceneName.empty()) PlayCutscene(*mission, CutsceneCommand::TO_LOCATION_MAP);
}

}  // namespace GVLEngine::LocationStage
