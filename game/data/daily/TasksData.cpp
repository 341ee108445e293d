#include "game/data/daily/TasksData.h"

#include "engine/data/Fields.h"
#include "game/data/DeployablesData.h"
#include "game/data/EnemyCollectionData.h"
#include "game/data/PowerUpInventoryData.h"
#include "game/data/SurvivorsData.h"
#include "game/data/daily/DailyCycle.h"

namespace GVLEngine::Data {

ENUM(GVLTaskType, TUTORIAL_KILL, TUTORIAL_WITH_HERO, TUTORIAL_COMPLETE, KILL, KILL_WITH_HERO, DEAL_DAMAGE_TYPE,
     USE_POWERUP, USE_SUPPORT_ITEM, COMPLETE, COMPLETE_WITHOUT_SUPPORT_ITEM, COMPLETE_WITH_3STARS)
ENUM(GVLHeroWeaponType, ANY, BASE, SPECIAL1, SPECIAL2)

FIELDS(TaskSaveableMetaData, ID, pieces, isCompleted, isClaimed)
FIELDS(GVLTask, taskType, actorHeroName, taskHeroWeaponType, actorPowerUpName, actorSupportItemName, zombieName,
       damageType, description, maxPieces, rewardType, rewardValue, saveables)
FIELDS(TasksData, enemyCollectionData, survivorsData, powerUpInventoryData, supportItemsData, tasks,
       currentTasksStartedAtDayOfYear, tasksOfToday, weeklyRewardProgress, dailyDieselBonus)

double TasksData::TryGetCurrentTasksRemainingTime() const { return DailyCycle::SecondsLeftToday(); }

}  // namespace GVLEngine::Data
