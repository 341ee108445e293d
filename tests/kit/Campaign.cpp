/*
 * Brings a new save to a chosen point of the campaign and then enters a mission through the game's
 * own scene change. HaveWon comes first, since it starts the game and waits for the opening scene
 * before it touches any record. HaveClaimed then adds single heroes or items, and Enter loads the
 * battle.
 */
#include "tests/kit/Campaign.h"

#include "game/battle/scripting/outcome/Unlocks.h"
#include "game/data/DataManager.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/SupportItemsData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/TeamData.h"
#include "game/startup/scenes/SceneChanger.h"

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;

void Campaign::HaveWon(const std::vector<std::string>& missions, int stars) {
    AcceptConsent();
    PlayUntilScene("CutScene01");
    HaveClaimed("Ziro");
    for (const std::string& name : missions) {
        const Ref<MissionData> mission = Record(name);
        mission->saveables.missionStatus = MapItemStatus::UNLOCKED;
        mission->saveables.starsEarned = mission->saveables.starsEarnedLatest = stars;
        // Status and stars are written first, so the unlocks are granted for a mission that
        // already counts as won.
        PlayState::Management::GUI::MissionEndUI::GrantUnlocks(mission, true);
        if (mission->heroDataReward) HaveClaimed(mission->heroDataReward->name);
    }
}

void Campaign::HaveClaimed(const std::string& heroOrSupportItem) {
    // Support items are looked up first; a name that is not among them is taken for a hero, who
    // also joins the team.
    if (const Shared<Deployable> item = Save().deployablesData->GetDeployableByName(heroOrSupportItem)) {
        item->SetStatus(UnitStatus::UNLOCKED);
        // With more than two slots unlocked, the item still gets its status but is not added as a
        // new free one.
        if (Save().playerData->saveables.unlockedSupportItemSlotCount <= 2)
            Save().supportItemsData->UnlockAndAddNewFreeDeployable(item->deployableData);
        return;
    }
    const Ref<HeroData> hero = Save().survivorsData->GetHeroDataByName(heroOrSupportItem);
    Save().survivorsData->SetSurvivorStatusByHeroData(hero, UnitStatus::UNLOCKED);
    Save().teamData->AddTeamMember(hero);
}

void Campaign::Enter(const std::string& mission) {
    const std::string scene = Record(mission)->sceneName;
    // Set before the fade, so that the choice of mission is in place when its scene loads.
    Save().playerData->missionDataToLoad = Record(mission);
    FadeToScene(scene, true);
    PlayUntil([&] { return Scenes::CurrentName() == scene; }, scene + " is loaded");
    Frames(2);
}

const MissionResultData& Campaign::Result() { return *Utils::DataManager::SharedInstance->MissionResultData(); }

const SurvivorSaveableMetaData& Campaign::Progress(const std::string& hero) {
    return Save().survivorsData->GetSurvivorByHeroName(hero)->saveables;
}
