/*
 * Lets the records ask for a save without knowing the class that carries it out. The save manager
 * derives from SaveManagerLink, fills its Refs and implements the save methods. A caller passes
 * one of these methods to TrySave, which runs it on the shared manager or, when there is none,
 * answers with a finished success. Either way the caller gets a task to wait for and needs no case
 * of its own.
 */
#pragma once
#include "engine/core/waiting/Task.h"
#include "game/data/Common.h"

namespace GVLEngine::Data {

// Only declared, because Refs, Shared parameters and tasks do not need the full types here;
// including the records' headers would tie the records to each other through this one.
struct Achievement;
struct AchievementsData;
struct BusData;
struct BusShieldStoreData;
struct CinemaData;
struct CompensationRewardData;
struct Deployable;
struct DeployablesData;
struct EnemyCollectionData;
struct EnemyEntryData;
struct GlobalLearningData;
struct MikesSkillData;
struct NewsData;
struct PlayerData;
struct PowerUpInventoryData;
struct PvPData;
struct ScavengerData;
struct ShopData;
struct StarRewardData;
struct SupportItemsData;
struct Survivor;
struct SurvivorsData;
struct TasksData;
struct TeamData;
struct TeamMoraleData;
struct UpgradeItem;
struct UpgradeItemsData;
struct WastelandBankVaultData;
struct WeeklyEventPlayerData;
struct WorldData;

// What the records need of the save manager, which derives from this: the records it keeps, and to have one stored.
// A save reads its record when its turn comes; its task answers whether it succeeded.
class SaveManagerLink {
public:
    static Ref<SaveManagerLink> SharedInstance;

    Ref<GlobalLearningData> globalLearningData;
    Ref<WorldData> worldData;
    Ref<PlayerData> playerData;
    Ref<SurvivorsData> survivorsData;
    Ref<StarRewardData> starRewardData;
    Ref<TeamData> teamData;
    Ref<DeployablesData> deployablesData;
    Ref<SupportItemsData> supportItemsData;
    Ref<AchievementsData> achievementsData;
    Ref<PowerUpInventoryData> powerUpInventoryData;
    Ref<BusData> busData;
    Ref<BusShieldStoreData> busShieldStoreData;
    Ref<TeamMoraleData> teamMoraleData;
    Ref<MikesSkillData> mikesSkillData;
    Ref<EnemyCollectionData> enemyCollectionData;
    Ref<UpgradeItemsData> upgradeItemsData;
    Ref<ScavengerData> scavengerData;
    Ref<WeeklyEventPlayerData> currentWeeklyEventPlayerData;
    Ref<WastelandBankVaultData> wastelandBankVaultData;
    Ref<NewsData> newsData;
    // DataManager has fields of this name, cinemaData and tasksData too, but its accessors return
    // the scene's own records and not these.
    Ref<ShopData> shopData;
    Ref<CinemaData> cinemaData;
    Ref<TasksData> tasksData;
    Ref<PvPData> pvpData;
    Ref<CompensationRewardData> compensationRewardData;

    virtual Task<bool> SavePlayerDataToFirestore() = 0;
    virtual Task<bool> SaveGlobalLearningDataToFirestore() = 0;
    // Takes its share of the survivor by value, so that a save still waiting for its turn can hold
    // on to the entry. The other methods for a single entry do the same.
    virtual Task<bool> SaveSurvivorToFirestore(Shared<Survivor> survivor) = 0;
    virtual Task<bool> SaveTeamDataToFirestore() = 0;
    virtual Task<bool> SaveDeployableToFirestore(Shared<Deployable> deployable) = 0;
    virtual Task<bool> SaveSupportItemDataToFirestore() = 0;
    virtual Task<bool> SaveAchievementToFirestore(Shared<Achievement> achievement) = 0;
    virtual Task<bool> SavePowerUpDataToFirestore() = 0;
    virtual Task<bool> SaveEnemyEntryDataToFirestore(Shared<EnemyEntryData> entry) = 0;
    virtual Task<bool> SaveScavengeDataToFirestore() = 0;
    virtual Task<bool> SaveTasksOfTodayToFirestore() = 0;
    virtual Task<bool> SaveUpgradeItemDataToFirestore(Shared<UpgradeItem> item) = 0;
    virtual Task<bool> SaveUpgradeItemWithoutDateDataToFirestore(Shared<UpgradeItem> item) = 0;
    virtual Task<bool> SaveShopDailyOffersToFirestore() = 0;
    virtual Task<bool> SaveCinemaOffersToFirestore() = 0;

protected:
    // Protected and not virtual: nobody can delete a manager through a pointer to this class, so
    // the derived class alone decides how it ends.
    ~SaveManagerLink() = default;
};

Task<bool> NothingToSave();  // answers true

// Saves when a save manager exists:
//     TrySave(&SaveManagerLink::SaveSurvivorToFirestore, survivor);
//     TrySave(&GameSaveManager::SaveBusDataToFirestore);    above the data, where the whole manager is known
template <class Manager, class... Wanted, class... Given>
Task<bool> TrySave(Task<bool> (Manager::*save)(Wanted...), Given&&... given) {
    // Without a manager the answer is true, so a caller can't tell "saved" from "nothing to save
    // with".
    if (!Manager::SharedInstance) return NothingToSave();
    // Manager is deduced from the method pointer, and it decides whose SharedInstance is used:
    // &SaveManagerLink::SaveTeamDataToFirestore goes through the link's. Wanted and Given are
    // separate packs so that an argument may convert to the parameter's type.
    return ((*Manager::SharedInstance).*save)(std::forward<Given>(given)...);
}

}  // namespace GVLEngine::Data
