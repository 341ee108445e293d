/*
 * Puts the records that a GameSaveManager points to back to where a new player starts, one
 * function for each kind. The usual way is to assign a fresh value to the saveables part of a
 * record, which clears progress but leaves the fields beside it, such as alwaysAvailable, as they
 * were. What should differ from the plain defaults is set afterwards, so clearing has to come
 * first. Lists whose entries belong to one day or one player are emptied instead. The functions
 * share no state but the manager, and the two at the end also need to know its owner.
 */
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

// Unlocked by ResetSurvivorDatas and put in the team by ResetTeamDatas. Both use this one name, so
// the starting team holds a hero the player owns.
constexpr const char* firstHero = "Ziro";

// Null when there is no layer and also when its switch is off, so a caller needs one test for
// both.
Ref<DeveloperModeLayer> DeveloperMode() {
    const Ref<DeveloperModeLayer> developer = DeveloperModeLayer::SharedInstance;
    return developer && developer->developerMode ? developer : nullptr;
}

// An adventure that is always available begins as started with its first mission unlocked: of
// three missions, the first is UNLOCKED and the other two keep the default status. Any other
// adventure gets defaults throughout.
void ResetAdventure(AdventureData& adventure) {
    adventure.saveables = {.isAdventureStarted = adventure.alwaysAvailable};
    for (const Ref<MissionData>& mission : adventure.missionDataList) mission->saveables = {};
    // Has to follow the loop, which would wipe the status again. The test for an empty list is
    // needed because front() on one is undefined.
    if (adventure.alwaysAvailable && !adventure.missionDataList.empty())
        adventure.missionDataList.front()->saveables.missionStatus = MapItemStatus::UNLOCKED;
    for (const Ref<MissionRewardData>& reward : adventure.missionRewardDataList) reward->saveables = {};
}

// Looks at the first location alone: if that has no adventures, the answer is empty even when a
// later location has some.
std::string FirstAdventureOf(const WorldData& world) {
    if (world.locationList.empty() || world.locationList.front()->adventureList.empty()) return "";
    return world.locationList.front()->adventureList.front()->UID;
}

}  // namespace

// Clears the player's progress except for the gasoline, then sets the starting values. The
// selected adventure comes from the UIDs in the world data, which ResetWorldDatas doesn't touch,
// so either may run first.
void ResetPlayerDatas(GameSaveManager& save) {
    PlayerData& player = *save.playerData;
    // Taken out before the assignment below clears it, and put back after.
    const int gasolineNum = player.saveables.gasolineNum;
    player.saveables = {};
    player.saveables.gasolineNum = gasolineNum;
    player.saveables.rank = 1;
    player.saveables.selectedAdventure = FirstAdventureOf(*save.worldData);
    player.saveables.unlockedSupportItemSlotCount = 1;
    player.saveables.skillAimControl = SKILL_AIM_CONTROL::DRAG_TO_AIM;
    player.saveables.currentVersion = engine::App::Version();
    // With developer mode on, the player takes the test identity. Otherwise userMeta stays as it
    // is, as it lies outside saveables.
    if (const auto developer = DeveloperMode()) {
        player.userMeta.userID = developer->testUserID;
        player.userMeta.userName = developer->testUserName;
    }
    // Copies a default object into the existing one, so the manager's pointer stays the same.
    CopyFields(CompensationRewardData(), *save.compensationRewardData);
}

void ResetGlobalLearningDatas(GameSaveManager& save) {
    // Asks for the layer itself and not through DeveloperMode(), so the message is set even with
    // developer mode off.
    if (const auto developer = DeveloperModeLayer::SharedInstance)
        developer->SetDebugMsg("Im in StartResetGlobalLearningDatas");
    save.globalLearningData->InitLearningPhases();
}

void ResetWorldDatas(GameSaveManager& save) {
    for (const Ref<LocationData>& location : save.worldData->locationList) {
        for (const Ref<AdventureData>& adventure : location->adventureList) ResetAdventure(*adventure);
        // Supply runs lie in a list of their own, which ResetAdventure doesn't reach. Just their
        // status is set here.
        for (const Ref<MissionData>& supplyRun : location->supplyRunList)
            supplyRun->saveables.missionStatus = MapItemStatus::UNSEEN;
    }
}

void ResetSurvivorDatas(GameSaveManager& save) {
    for (const Shared<Survivor>& hero : save.survivorsData->heroes) hero->saveables = {};
    // After the loop, which would lock the hero again. If no survivor has this name, none is
    // unlocked.
    if (const auto first = save.survivorsData->GetSurvivorByHeroName(firstHero))
        first->saveables.status = UnitStatus::UNLOCKED_NEW_UNSEEN;
}

void ResetStarRewardDatas(GameSaveManager& save) {
    for (const Shared<StarReward>& reward : save.starRewardData->starRewards) reward->saveables = {};
}

void ResetTeamDatas(GameSaveManager& save) { save.teamData->saveables.heroes = {firstHero}; }

void ResetDeployableDatas(GameSaveManager& save) {
    for (const Shared<Deployable>& deployable : save.deployablesData->deployables) deployable->saveable = {};
}

void ResetSupportItemDatas(GameSaveManager& save) {
    // Sets three places, the first of them filled, while ResetPlayerDatas unlocks one slot.
    save.supportItemsData->saveable.usedSupportItems = {"Barricade", "", ""};
}

void ResetAchievementDatas(GameSaveManager& save) {
    for (const Shared<Achievement>& achievement : save.achievementsData->achievements)
        achievement->saveables = {.pieces = 0};
}

void ResetPowerUpDatas(GameSaveManager& save) {
    const auto& inventory = save.powerUpInventoryData->inventory;
    // Each item starts with a volumen of 1, then the first is raised to 5: an inventory of three
    // ends as 5, 1, 1.
    for (const auto& item : inventory) item->saveables = {.volumen = 1};
    if (!inventory.empty()) inventory.front()->saveables.volumen = 5;
}

void ResetBusDatas(GameSaveManager& save) { save.busData->saveables = {}; }
// The entries themselves go, unlike those of the deployables, which stay and are set to defaults.
void ResetBusShieldStoreDatas(GameSaveManager& save) { save.busShieldStoreData->shieldList.clear(); }
void ResetTeamMoraleDatas(GameSaveManager& save) { save.teamMoraleData->saveables = {}; }
void ResetMikesSkillDatas(GameSaveManager& save) { save.mikesSkillData->saveables = {}; }

void ResetEnemyCollectionData(GameSaveManager& save) {
    // The entries stay in the collection and just their two flags change. Both become true for the
    // two names below and false for the rest, which includes an entry without enemy data.
    for (const Shared<EnemyEntryData>& entry : save.enemyCollectionData->saveables.enemyCollection) {
        const std::string name = entry->enemyData ? entry->enemyData->name : "";
        entry->hasChecked = entry->hasDiscovered = name == "Slowie" || name == "Sleeper";
    }
}

void ResetScavengerDatas(GameSaveManager& save) { save.scavengerData->saveables = {}; }
void ResetUpgradeItemsDatas(GameSaveManager& save) { save.upgradeItemsData->saveable.upgradeItems.clear(); }

void ResetShopDatas(GameSaveManager& save) {
    save.shopData->currentDailyOfferStartedAtDayOfYear = 0;
    // Leaves a list that is present but empty. ReadShopDailyOffers appends to what it finds, so
    // offers left here would stand before the loaded ones.
    save.shopData->dailyOffersOfToday.emplace();
}

void ResetWastelandBankVauleData(GameSaveManager& save) {
    save.wastelandBankVaultData->currentLvl = 1;
    save.wastelandBankVaultData->collectedCash = 0;
}

void ResetCinemaDatas(GameSaveManager& save) {
    save.cinemaData->currentCinemaOfferStartedAtDayOfYear = 0;
    save.cinemaData->cinemaOffersOfToday.emplace();
}

void ResetTasksDatas(GameSaveManager& save) {
    save.tasksData->currentTasksStartedAtDayOfYear = 0;
    save.tasksData->weeklyRewardProgress = 0;
    // Not among the numbers that WriteTasksOfToday stores, so reading the tasks doesn't change it
    // either.
    save.tasksData->dailyDieselBonus = 5;
    save.tasksData->tasksOfToday.emplace();
}

// ---- what others see of the player needs to know who it is

void ResetPvPDataForMatchmaking(GameSaveManager& save) {
    // Without an owner there is no userId to enter, and the record stays as it was.
    if (!save.HasOwner()) return;
    // Built anew and copied over the old record, so that the fields not set here take their
    // defaults instead of keeping values of an earlier player.
    PvPData team;
    team.userId = save.userId;
    team.pvpTeamRank = 1;
    CopyFields(team, *save.pvpData);
}

void ResetCurrentWeeklyEventPlayerDatas(GameSaveManager& save) {
    if (!save.HasOwner()) return;
    WeeklyEventPlayerData entry;
    entry.userId = save.userId;
    // The name comes from userMetaFirestore, not from the userMeta that ResetPlayerDatas may fill
    // with the test identity.
    entry.userName = save.userMetaFirestore.userName;
    CopyFields(entry, *save.currentWeeklyEventPlayerData);
}

}  // namespace GVLEngine::SaveGame
