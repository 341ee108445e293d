/*
 * Shows today's tasks with the daily bonus and the weekly progress, and pays both rewards. Opening
 * the screen fills the rows from the stored list, then draws the bonus and the week. When a row is
 * claimed, DailyTaskPanel calls RewardFullDay, which pays the bonus on the third claim and may
 * then pay the weekly reward. Nothing is saved here: the row saves after that call.
 */
#include "game/meta/economy/daily/TasksLayerBehaviour.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/data/DataManager.h"
#include "game/data/Find.h"
#include "game/data/daily/TasksData.h"
#include "game/data/player/GlobalLearningData.h"
#include "game/meta/economy/daily/DailyTaskPanel.h"
#include "game/meta/economy/daily/TasksManager.h"
#include "game/meta/wallet/Wallet.h"
#include "game/startup/audio/AudioManager.h"
#include "game/startup/ui/TimeSpanText.h"

namespace GVLEngine::TaskSystem {

using namespace Data;

FIELDS(TasksLayerBehaviour, currentTasksRemainingTimeTxt, dailyTaskPanelList, dailyBonusGO, dailyBonusCompletedGO,
       weeklyProgressBarGO, weeklyProgressBarTxt, weeklyRewardGO, weeklyRewardInfoGO)
OPERATIONS(TasksLayerBehaviour, ShowWeeklyRewardInfo, HideWeeklyRewardInfo)

Ref<TasksLayerBehaviour> TasksLayerBehaviour::SharedInstance;

namespace {

constexpr int claimsForTheBonus = 3;

TasksData& Tasks() { return *DataManager::SharedInstance->TasksData(); }

int CountClaimed() {
    // Today's list must be set by now, as the optional is read without a check.
    return CountOf(*Tasks().tasksOfToday, [](const TaskSaveableMetaData& task) { return task.isClaimed; });
}

}  // namespace

void TasksLayerBehaviour::OnWake() { BecomeShared(SharedInstance, this); }

void TasksLayerBehaviour::OnEnable() {
    PlayUISound("OpenWindow2");
    // The rows come first because they fetch today's list, which the bonus below counts through.
    ResetCurrentTasks();
    RedrawDailyBonus();
    RedrawWeeklyProgress();
    DataManager::SharedInstance->GlobalLearningData()->LearnOnce(
        GLOBAL_LEARNING_STATE::LOCATIONS_WAIT_FOR_TAP_DAILY_TASKS_MENU);
}

void TasksLayerBehaviour::OnFrame() {
    // The countdown belongs to the tasks manager; without one the text stays as it was.
    if (const Ref<TasksManager> manager = TasksManager::SharedInstance)
        currentTasksRemainingTimeTxt->text = "Next daily task will appear in: " + ClockText(manager->day.remainingTime);
}

void TasksLayerBehaviour::ResetCurrentTasks() {
    const TaskList& today = Tasks().GetTasksOfToday();
    for (std::size_t i = 0; i < dailyTaskPanelList.size(); ++i)
        dailyTaskPanelList[i]->Init(i < today.size() ? today[i] : nullptr);
}

void TasksLayerBehaviour::RedrawDailyBonus() {
    // At least three, so the bonus still shows as paid when a fourth task is claimed.
    const bool isPaid = CountClaimed() >= claimsForTheBonus;
    dailyBonusGO->SetActive(!isPaid);
    dailyBonusCompletedGO->SetActive(isPaid);
}

void TasksLayerBehaviour::RedrawWeeklyProgress() {
    const int progress = Tasks().weeklyRewardProgress;
    weeklyProgressBarGO->SetLocalScale({static_cast<float>(progress) / TasksManager::daysOfWeeklyReward, 1, 1});
    weeklyProgressBarTxt->text = fmt::format("{}/{}", progress, TasksManager::daysOfWeeklyReward);
    weeklyRewardGO->SetActive(progress < TasksManager::daysOfWeeklyReward);
}

void TasksLayerBehaviour::RewardFullDay() {
    // Exactly three, unlike the redraw: this runs after every claim, and a fourth one would
    // otherwise pay the bonus again.
    if (CountClaimed() != claimsForTheBonus) return;
    ClaimDailyBonus();
    // The weekly reward is paid only when the manager reports true for this step. The redraw comes
    // after it, to show the new progress.
    if (TasksManager::SharedInstance && TasksManager::SharedInstance->TryIncreaseWeeklyProgress()) ClaimWeeklyReward();
    RedrawWeeklyProgress();
}

void TasksLayerBehaviour::ClaimDailyBonus() {
    // The payout starts from the bonus object, so it comes before the redraw that hides it.
    Wallet::PayOut(CurrencyType::DIESEL, Tasks().dailyDieselBonus, dailyBonusGO);
    RedrawDailyBonus();
}

void TasksLayerBehaviour::ClaimWeeklyReward() { Wallet::PayOut(CurrencyType::GOLD_KEY, 1, weeklyRewardGO); }

void TasksLayerBehaviour::ShowWeeklyRewardInfo() { weeklyRewardInfoGO->SetActive(true); }

void TasksLayerBehaviour::HideWeeklyRewardInfo() { weeklyRewardInfoGO->SetActive(false); }

}  // namespace GVLEngine::TaskSystem
