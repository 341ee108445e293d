/*
 * Gives the game one shared place to get its data records from. The getters defined here return
 * the save manager's record when there is a save manager and the DataManager's own otherwise, so
 * callers needn't know which is in use. Waking publishes the shared instance first and then fills
 * in learning phases, survivor parameters and offer packages. Shop and cinema data take no such
 * detour here: their packages are made in the DataManager's own fields.
 */
#include "game/data/DataManager.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/campaign/MissionResultData.h"
#include "game/data/campaign/StarRewardData.h"
#include "game/data/campaign/WorldData.h"
#include "game/data/daily/CinemaData.h"
#include "game/data/daily/ShopData.h"
#include "game/data/daily/TasksData.h"
#include "game/data/economy/ScavengerData.h"
#include "game/data/economy/WastelandBankVaultData.h"
#include "game/data/economy/WeeklyEventData.h"
#include "game/data/gear/BusData.h"
#include "game/data/gear/BusShieldData.h"
#include "game/data/gear/BusShieldStoreData.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/MikesSkillData.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/data/gear/SupportItemsData.h"
#include "game/data/gear/TeamMoraleData.h"
#include "game/data/items/UpgradeItemMetaListData.h"
#include "game/data/items/UpgradeItemSynergyTypeListData.h"
#include "game/data/items/UpgradeItemsData.h"
#include "game/data/player/AchievementsData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/data/player/NewsData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/player/TipData.h"
#include "game/data/player/TutorialListData.h"
#include "game/data/player/UserNavigationData.h"
#include "game/data/units/EnemyCollectionData.h"
#include "game/data/units/HeroUpgradeCostData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/data/units/TeamData.h"

namespace GVLEngine::Utils {

using Data::SaveManagerLink;

namespace {

// Also when the save manager has none.
template <class T>
Ref<T> Live(Ref<T> SaveManagerLink::*kept, Ref<T> own) {
    // The member pointer says which record to read from the save manager. The choice rests on the
    // manager alone: if it exists and its record is empty, the caller gets the empty one and not
    // `own`. Callers therefore have to test the result.
    return SaveManagerLink::SharedInstance ? (*SaveManagerLink::SharedInstance).*kept : own;
}

}  // namespace

// These are the DataManager's own records, the ones that Live passes over while a save manager
// exists.
FIELDS(DataManager, globalLearningData, worldData, playerData, survivorsData, starRewardData, teamData, deployablesData,
       supportItemsData, achievementsData, powerUpInventoryData, busData, busShieldStoreData, teamMoraleData,
       mikesSkillData, enemyCollectionData, upgradeItemsData, scavengerData, currentWeeklyEventPlayerData,
       wastelandBankVaultData, cinemaData, newsData, busShieldListData, heroUpgradeCostData, shopData,
       upgradeItemMetaListData, weeklyEventOrderData, userNavigationData, upgradeItemSynergyTypeListData,
       scavengerSentecesData, tutorialListData, missionResultData, tasksData)

Ref<DataManager> DataManager::SharedInstance;

void DataManager::OnWake() {
    // Has to come first, so that whatever runs during the steps below can already find the manager
    // through SharedInstance.
    BecomeShared(SharedInstance, this);
    // Without a save manager nobody else fills the list, and what it lacks can't be learned.
    if (const auto learning = GlobalLearningData(); learning && learning->saveables.learningPhases.empty())
        learning->InitLearningPhases();
    // Reads the field and not the getter, so this step works on the DataManager's own record even
    // when a save manager exists.
    if (survivorsData) survivorsData->InitLastParameters();
    MakeMissingPackages();
}

void DataManager::MakeMissingPackages() {
    // Without a power-up inventory no packages are made, even if shop and cinema data are present.
    if (!PowerUpInventoryData()) return;
    // A list that already has packages is left alone, so a repeated call doesn't replace offers.
    // Shop and cinema are judged separately: one may be filled while the other stays as it is.
    if (shopData && shopData->dailyOfferPackages.empty()) shopData->Initialize();
    if (cinemaData && cinemaData->cinemaOfferPackages.empty()) cinemaData->Initialize();
}

// The source is chosen anew at each call. A record fetched before the save manager appeared may
// differ from the one returned afterwards, so it shouldn't be kept across that moment.
Ref<Data::PlayerData> DataManager::PlayerData() const { return Live(&SaveManagerLink::playerData, playerData); }
Ref<Data::GlobalLearningData> DataManager::GlobalLearningData() const {
    return Live(&SaveManagerLink::globalLearningData, globalLearningData);
}
// Getter and record type share a name, so the type has to be written with `Data::`.
Ref<Data::WorldData> DataManager::WorldData() const { return Live(&SaveManagerLink::worldData, worldData); }
Ref<Data::SurvivorsData> DataManager::SurvivorsData() const {
    return Live(&SaveManagerLink::survivorsData, survivorsData);
}
Ref<Data::StarRewardData> DataManager::StarRewardData() const {
    return Live(&SaveManagerLink::starRewardData, starRewardData);
}
// Both arguments must name the same record. The compiler deduces one T from the two, so a pair of
// different types is refused.
Ref<Data::TeamData> DataManager::TeamData() const { return Live(&SaveManagerLink::teamData, teamData); }
Ref<Data::DeployablesData> DataManager::DeployablesData() const {
    return Live(&SaveManagerLink::deployablesData, deployablesData);
}
Ref<Data::SupportItemsData> DataManager::SupportItemsData() const {
    return Live(&SaveManagerLink::supportItemsData, supportItemsData);
}
Ref<Data::AchievementsData> DataManager::AchievementsData() const {
    return Live(&SaveManagerLink::achievementsData, achievementsData);
}
// An empty answer here also keeps MakeMissingPackages from doing anything.
Ref<Data::PowerUpInventoryData> DataManager::PowerUpInventoryData() const {
    return Live(&SaveManagerLink::powerUpInventoryData, powerUpInventoryData);
}
Ref<Data::BusData> DataManager::BusData() const { return Live(&SaveManagerLink::busData, busData); }
Ref<Data::BusShieldStoreData> DataManager::BusShieldStoreData() const {
    return Live(&SaveManagerLink::busShieldStoreData, busShieldStoreData);
}
Ref<Data::TeamMoraleData> DataManager::TeamMoraleData() const {
    return Live(&SaveManagerLink::teamMoraleData, teamMoraleData);
}
Ref<Data::MikesSkillData> DataManager::MikesSkillData() const {
    return Live(&SaveManagerLink::mikesSkillData, mikesSkillData);
}
Ref<Data::EnemyCollectionData> DataManager::EnemyCollectionData() const {
    return Live(&SaveManagerLink::enemyCollectionData, enemyCollectionData);
}
Ref<Data::UpgradeItemsData> DataManager::UpgradeItemsData() const {
    return Live(&SaveManagerLink::upgradeItemsData, upgradeItemsData);
}
Ref<Data::ScavengerData> DataManager::ScavengerData() const {
    return Live(&SaveManagerLink::scavengerData, scavengerData);
}
Ref<Data::WeeklyEventPlayerData> DataManager::CurrentWeeklyEventPlayerData() const {
    return Live(&SaveManagerLink::currentWeeklyEventPlayerData, currentWeeklyEventPlayerData);
}
Ref<Data::WastelandBankVaultData> DataManager::WastelandBankVaultData() const {
    return Live(&SaveManagerLink::wastelandBankVaultData, wastelandBankVaultData);
}
// As with the other getters, const covers only the DataManager: the record behind the Ref can
// still be changed. OnWake relies on this when it fills the learning phases through a getter.
Ref<Data::NewsData> DataManager::NewsData() const { return Live(&SaveManagerLink::newsData, newsData); }

}  // namespace GVLEngine::Utils
