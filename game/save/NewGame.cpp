#include "game/save/NewGame.h"

#include "engine/core/App.h"
#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/LocationData.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/MissionRewardData.h"
#include "game/data/campaign/StarRewardData.h"
#include "game/data/campaign/WorldData.h"
#include "game/data/daily/CinemaData.h"
#include "game/data/daily/ShopData.h"
#include "game/data/daily/TasksData.h"
#include "game/data/economy/CompensationRewardData.h"
#include "game/data/economy/ScavengerData.h"
#include "game/data/economy/WastelandBankVaultData.h"
#include "game/data/economy/WeeklyEventData.h"
#include "game/data/gear/BusData.h"
#include "game/data/gear/BusShieldStoreData.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/MikesSkillData.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/data/gear/SupportItemsData.h"
#include "game/data/gear/TeamMoraleData.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/data/player/AchievementsData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/units/EnemyCollectionData.h"
#include "game/data/units/EnemyData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/TeamData.h"
#include "game/save/GameSaveManager.h"
#include "game/save/account/DeveloperModeLayer.h"
#include "game/save/documents/StoredRecord.h"

namespace GVLEngine::SaveGame {

using namespace Data;
using Utils::DeveloperModeLayer;

namespace {

constexpr const char* firstHero = "Ziro";

Ref<DeveloperModeLayer> DeveloperMode() {
    const Ref<DeveloperModeLayer> developer = DeveloperModeLayer::SharedInstance;
    return developer && developer->developerMode ? developer : nullptr;
}

void ResetAdventure(AdventureData& adventure) {
    adventure.saveables = {.isAdventureStarted = adventure.alwaysAvailable};
    for (const Ref<MissionData>& mission : adventure.missionDataList) mission->saveables = {};
    if (adventure.alwaysAvailable && !adventure.missionDataList.empty())
        adventure.missionDataList.front()->saveables.missionStatus = MapItemStatus::UNLOCKED;
    for (const Ref<MissionRewardData>& reward : adventure.missionRewardDataList) reward->saveables = {};
}

void ResetWorld(WorldData& world) {
    for (const Ref<LocationData>& location : world.locationList) {
        for (const Ref<AdventureData>& adventure : location->adventureList) ResetAdventure(*adventure);
        for (const Ref<MissionData>& supplyRun : location->supplyRunList)
            supplyRun->saveables.missionStatus = MapItemStatus::UNSEEN;
    }
}

std::string FirstAdventureOf(const WorldData& world) {
    if (world.locationList.empty() || world.locationList.front()->adventureList.empty()) return "";
    return world.locationList.front()->adventureList.front()->UID;
}

void ResetPlayer(PlayerData& player, const WorldData& world) {
    const int gasolineNum = player.saveables.gasolineNum;
    player.saveables = {};
    player.saveables.gasolineNum = gasolineNum;
    player.saveables.rank = 1;
    player.saveables.selectedAdventure = FirstAdventureOf(world);
    player.saveables.unlockedSupportItemSlotCount = 1;
    player.saveables.skillAimControl = SKILL_AIM_CONTROL::DRAG_TO_AIM;
    player.saveables.currentVersion = engine::App::Version();
    if (const auto developer = DeveloperMode()) {
        player.userMeta.userID = developer->testUserID;
        player.userMeta.userName = developer->testUserName;
    }
}

void ResetSurvivors(SurvivorsData& survivors) {
    for (const Shared<Survivor>& hero : survivors.heroes) hero->saveables = {};
    if (const auto first = survivors.GetSurvivorByHeroName(firstHero))
        first->saveables.status = UnitStatus::UNLOCKED_NEW_UNSEEN;
}

void ResetPowerUps(PowerUpInventoryData& powerUps) {
    for (const auto& item : powerUps.inventory) item->saveables = {.volumen = 1};
    if (!powerUps.inventory.empty()) powerUps.inventory.front()->saveables.volumen = 5;
}

void ResetEnemyCollection(EnemyCollectionData& enemies) {
    for (const Shared<EnemyEntryData>& entry : enemies.saveables.enemyCollection) {
        const std::string name = entry->enemyData ? entry->enemyData->name : "";
        entry->hasChecked = entry->hasDiscovered = name == "Slowie" || name == "Sleeper";
    }
}

void ResetDaily(GameSaveManager& save) {
    save.shopData->currentDailyOfferStartedAtDayOfYear = 0;
    save.shopData->dailyOffersOfToday.emplace();
    save.tasksData->currentTasksStartedAtDayOfYear = 0;
    save.tasksData->weeklyRewardProgress = 0;
    save.tasksData->dailyDieselBonus = 5;
    save.tasksData->tasksOfToday.emplace();
    save.cinemaData->currentCinemaOfferStartedAtDayOfYear = 0;
    save.cinemaData->cinemaOffersOfToday.emplace();
}

// What others see of the player needs to know who it is.
void ResetShared(GameSaveManager& save) {
    PvPData team;
    team.userId = save.userId;
    team.pvpTeamRank = 1;
    CopyFields(team, *save.pvpData);

    WeeklyEventPlayerData entry;
    entry.userId = save.userId;
    entry.userName = save.userMetaFirestore.userName;
    CopyFields(entry, *save.currentWeeklyEventPlayerData);
}

}  // namespace

void EquipFirstSupportItem(SupportItemsData& supportItems) {
    supportItems.saveable.usedSupportItems = {"Barricade", "", ""};
}

void StartNewGame(GameSaveManager& save) {
    if (const auto developer = DeveloperModeLayer::SharedInstance)
        developer->SetDebugMsg("Im in StartResetGlobalLearningDatas");
    save.globalLearningData->InitLearningPhases();
    ResetWorld(*save.worldData);
    ResetPlayer(*save.playerData, *save.worldData);
    CopyFields(CompensationRewardData(), *save.compensationRewardData);
    ResetSurvivors(*save.survivorsData);
    for (const Shared<StarReward>& reward : save.starRewardData->starRewards) reward->saveables = {};
    save.teamData->saveables.heroes = {firstHero};
    for (const Shared<Deployable>& deployable : save.deployablesData->deployables) deployable->saveable = {};
    EquipFirstSupportItem(*save.supportItemsData);
    for (const Shared<Achievement>& achievement : save.achievementsData->achievements)
        achievement->saveables = {.pieces = 0};
    ResetPowerUps(*save.powerUpInventoryData);
    save.busData->saveables = {};
    save.busShieldStoreData->shieldList.clear();
    save.teamMoraleData->saveables = {};
    save.mikesSkillData->saveables = {};
    ResetEnemyCollection(*save.enemyCollectionData);
    save.scavengerData->saveables = {};
    save.upgradeItemsData->saveable.upgradeItems.clear();
    save.wastelandBankVaultData->currentLvl = 1;
    save.wastelandBankVaultData->collectedCash = 0;
    ResetDaily(save);
    if (save.HasOwner()) ResetShared(save);
}

}  // namespace GVLEngine::SaveGame
