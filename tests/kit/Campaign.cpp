#include "tests/kit/Campaign.h"

#include "engine/content/Content.h"
#include "engine/core/Time.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/scripting/framework/GameEventStatus.h"
#include "game/battle/scripting/outcome/Unlocks.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/battle/units/weapons/WeaponObject.h"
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

void Campaign::Hurry() {
    player.WaitForControl();
    if (Time::Scale() == 1) player.TapButton("DoubleSpeed");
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

static Ref<SceneObject> PatientOf(Ref<SceneObject> doctor) {
    using namespace PlayState;
    if (!doctor || !Events::ClickManager::IsIn(Events::ControlMode::MOVE_YOUR_SQUAD)) return nullptr;
    const auto ai = doctor->Get<Entity::Hero::HeroAIBehaviour>();
    if (ai->IsInPanic() || !ai->GetHeroWeaponHandler()->GetSpecial1WeaponObject()->IsReady()) return nullptr;
    for (const auto& member : Management::Team::TeamController::SharedInstance->LiveMembers())
        if (member.ai->staminaMax - member.ai->stamina > 35 && Distance(member.GO->Position(), doctor->Position()) < 5)
            return member.GO;
    return nullptr;
}

void Campaign::NurseUntil(const Player::Condition& holds, const std::string& what, float mostSeconds) {
    const std::string doctor = "Vu. Radidi";
    for (const double end = Time::RealClock() + mostSeconds; !holds();) {
        player.WaitUntil([&] { return holds() || PatientOf(Player::Hero(doctor)); }, what,
                         static_cast<float>(end - Time::RealClock()));
        if (holds()) return;
        player.FireByJoystick(doctor, 1, PatientOf(Player::Hero(doctor)));
        player.Wait(1);
    }
}

Ref<MissionData> Campaign::Record(const std::string& mission) { return Content::Find<MissionData>(mission); }

const MissionResultData& Campaign::Result() { return *Utils::DataManager::SharedInstance->MissionResultData(); }

const SurvivorSaveableMetaData& Campaign::Progress(const std::string& hero) {
    return Save().survivorsData->GetSurvivorByHeroName(hero)->saveables;
}

void Campaign::Picture(const std::string& name) {
    if (const char* folder = std::getenv("PICTURES")) Player::SavePicture(folder + ("/" + name + ".png"));
}
