#pragma once
#include "game/data/Common.h"

namespace GVLEngine::Data {

enum class DamageType;
enum class MissionRewardType;
struct DeployablesData;
struct EnemyCollectionData;
struct PowerUpInventoryData;
struct SurvivorsData;

enum class GVLTaskType {
    TUTORIAL_KILL, TUTORIAL_WITH_HERO, TUTORIAL_COMPLETE, KILL, KILL_WITH_HERO, DEAL_DAMAGE_TYPE, USE_POWERUP,
    USE_SUPPORT_ITEM, COMPLETE, COMPLETE_WITHOUT_SUPPORT_ITEM, COMPLETE_WITH_3STARS,
};
enum class GVLHeroWeaponType { ANY, BASE, SPECIAL1, SPECIAL2 };

struct TaskSaveableMetaData {
    int ID = 0;  // of the task in the pool
    int pieces = 0;
    bool isCompleted = false;
    bool isClaimed = false;
    DESCRIBED
};
using TaskDataFirestore = TaskSaveableMetaData;

// A task of the pool. The names tell what it is about; an empty one asks for nothing.
struct GVLTask {
    GVLTaskType taskType{};
    std::string actorHeroName;
    GVLHeroWeaponType taskHeroWeaponType{};
    std::string actorPowerUpName, actorSupportItemName, zombieName;
    DamageType damageType{};
    std::string description;
    int maxPieces = 1;
    MissionRewardType rewardType{};
    int rewardValue = 0;  // cash
    TaskSaveableMetaData saveables;  // only the ID
    DESCRIBED
};

using TaskList = std::vector<Shared<TaskSaveableMetaData>>;

// Three tasks for every local day. The first three of the pool serve when no other fits.
struct TasksData : Record {
    Ref<EnemyCollectionData> enemyCollectionData;
    Ref<SurvivorsData> survivorsData;
    Ref<PowerUpInventoryData> powerUpInventoryData;
    Ref<DeployablesData> supportItemsData;
    std::vector<Shared<GVLTask>> tasks;
    int currentTasksStartedAtDayOfYear = 0;
    std::optional<TaskList> tasksOfToday;
    int weeklyRewardProgress = 0;  // days with all tasks claimed, up to 7
    int dailyDieselBonus = 5;

    Shared<GVLTask> GetTask(int ID) const;  // of the pool
    TaskList& GetTasksOfToday();
    void ResetTasks();
    bool TryCheckIfNextDayCame() const;              // true while the day has not changed
    double TryGetCurrentTasksRemainingTime() const;  // seconds

    // ---- today's tasks that an event advances
    TaskList GetTodaysTaskOfType(GVLTaskType type) const;
    TaskList GetTodaysTaskOfKillType(GVLTaskType type, const std::string& zombieName, const std::string& actorHeroName,
                                     GVLHeroWeaponType weaponType) const;
    TaskList GetTodaysTaskOfDealDamageType(GVLTaskType type, DamageType damageType) const;
    TaskList GetTodaysTaskOfUsePowerUpType(GVLTaskType type, const std::string& actorPowerUpName) const;
    TaskList GetTodaysTaskOfUseSupportItemType(GVLTaskType type, const std::string& actorSupportItemName) const;
    TaskList GetTodaysTaskOfCompleteWithoutSupportItemType(GVLTaskType type) const;
    DESCRIBED
};

}  // namespace GVLEngine::Data
