#include "tests/kit/Campaign.h"

#include "engine/content/Content.h"
#include "game/battle/scripting/framework/GameEventStatus.h"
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
#include "tests/kit/Interface.h"
#include "tests/kit/Mission.h"

using namespace engine;
using namespace GVLEngine;
using namespace GVLEngine::Data;
using Utils::GameEventStatus;

void Campaign::HaveWon(const std::vector<std::string>& missions, int stars) {
    AcceptConsent();
    PlayUntilScene("CutScene01");
    HaveClaimed("Ziro");
    for (const std::string& name : missions) {
        const Ref<MissionData> mission = Record(name);
        mission->saveables.missionStatus = MapItemStatus::UNLOCKED;
        mission->saveables.starsEarned = mission->saveables.starsEarnedLatest = stars;
        PlayState::Management::GUI::MissionEndUI::GrantUnlocks(mission, true);
        if (mission->heroDataReward) HaveClaimed(mission->heroDataReward->name);
    }
}

void Campaign::HaveClaimed(const std::string& heroOrSupportItem) {
    if (const Shared<Deployable> item = Save().deployablesData->GetDeployableByName(heroOrSupportItem)) {
        item->SetStatus(UnitStatus::UNLOCKED);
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
    Save().playerData->missionDataToLoad = Record(mission);
    FadeToScene(scene, true);
    PlayUntil([&] { return Scenes::CurrentName() == scene; }, scene + " is loaded");
    Frames(2);
}

void Campaign::ReadEndScreen() {
    const Ref<SceneObject> screen = Find("Mission/Hud/Screen/MissionEnd");
    player.WaitUntil([&] { return screen->IsActive() && ReachFor("MissionEnd/Continue").hindrance.empty(); },
                     "the end screen can be left");
    player.Wait(0.5f);
}

Ref<SceneObject> Campaign::Find(const std::string& path) { return Mission::Find(path); }

bool Campaign::IsActive(const std::string& node) { return !IsComplete(node) && Find<GameEventStatus>(node)->isActive; }

bool Campaign::IsComplete(const std::string& node) { return !Find(node) || Find<GameEventStatus>(node)->isComplete; }

void Campaign::WaitFor(const std::string& node, float mostSeconds) {
    player.WaitUntil([&] { return IsActive(node) || IsComplete(node); }, node + " begins", mostSeconds);
}

void Campaign::Show(const std::string& node) {
    WaitFor(node);
    player.Wait(1.6f);
    Picture(node);
    ExpectScreenFits(Find("Mission/Hud/Screen/Windows"));
}

Ref<SceneObject> Campaign::ZombieNear(Player::Place place, float distance) {
    Ref<SceneObject> near;
    const auto isThere = [&] {
        for (const Ref<SceneObject> zombie : SceneObject::FindAllByTag("Enemy"))
            if (place.DistanceTo(zombie->Position()) < distance) near = zombie;
        return static_cast<bool>(near);
    };
    player.WaitUntil(isThere, "a zombie comes near");
    return near;
}

Ref<MissionData> Campaign::Record(const std::string& mission) { return Content::Find<MissionData>(mission); }

const MissionResultData& Campaign::Result() { return *Utils::DataManager::SharedInstance->MissionResultData(); }

const SurvivorSaveableMetaData& Campaign::Progress(const std::string& hero) {
    return Save().survivorsData->GetSurvivorByHeroName(hero)->saveables;
}

void Campaign::Picture(const std::string& name) {
    if (const char* folder = std::getenv("PICTURES")) Player::SavePicture(folder + ("/" + name + ".png"));
}
