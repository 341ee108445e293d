/*
 * Keeps the progress of the daily tasks and of the week, and brings in the new tasks when the day
 * changes. Gains only raise saveIsNeeded; TrySaveToFirestore sends them together and lowers it, so
 * many small gains can share one write.
 */
#include "game/meta/economy/daily/TasksManager.h"

#include "engine/core/Log.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/Find.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/daily/TasksData.h"
#include "game/meta/economy/daily/TasksLayerBehaviour.h"
#include "game/save/GameSaveManager.h"

namespace GVLEngine::TaskSystem {

using namespace Data;

FIELDS(TasksManager)

Ref<TasksManager> TasksManager::SharedInstance;

void TasksManager::OnWake() {
    if (BecomeSharedForever(SharedInstance, this)) TasksLink::SharedInstance = SharedInstance;
}

void TasksManager::OnFrame() {
    if (!DataManager::SharedInstance) return;  // the next scene notices the new date
    // A load adds the stored tasks to the list, so none may be drawn before it has ended.
    if (const auto save = SaveGame::GameSaveManager::SharedInstance; save && save->gate.AwaitsLoad()) return;
    const auto isSameDay = [] {
        Log::Message("Váltani kéne");
        return DataManager::SharedInstance->TasksData()->TryCheckIfNextDayCame();
    };
    day.Watch(isSameDay, [this] { StartNewDay(); });
}

void TasksManager::StartNewDay() {
    Log::Message("Igen, új nap van");
    TasksData& data = *DataManager::SharedInstance->TasksData();
    data.GetTasksOfToday();  // draws them, and empties a full week
    const Ref<TasksLayerBehaviour> screen = TasksLayerBehaviour::SharedInstance;
    // The data is renewed even with the screen closed. An open one is redrawn afterwards, since
    // its redraws must find the new tasks.
    if (!screen) return;
    screen->ResetCurrentTasks();
    screen->RedrawDailyBonus();
    screen->RedrawWeeklyProgress();
}

void TasksManager::TryIncreaseTask(int ID, int value) {
    const TasksData& data = *DataManager::SharedInstance->TasksData();
    const auto progress =
        FindFirst(data.tasksOfToday.value_or(TaskList()), [&](const TaskSaveableMetaData& it) { return it.ID == ID; });
    const Shared<GVLTask> task = data.GetTask(ID);
    // A task that is not among today's, is unknown or is already full changes nothing and asks for
    // no save.
    if (!progress || !task || progress->pieces >= task->maxPieces) return;
    // Capped at the task's maximum: 4 of 5 pieces plus 3 gives 5.
    progress->pieces = std::min(task->maxPieces, progress->pieces + value);
    saveIsNeeded = true;
}

void TasksManager::TrySaveToFirestore() {
    if (std::exchange(saveIsNeeded, false)) TrySave(&SaveManagerLink::SaveTasksOfTodayToFirestore);
}

bool TasksManager::TryIncreaseWeeklyProgress() {
    saveIsNeeded = true;
    int& progress = DataManager::SharedInstance->TasksData()->weeklyRewardProgress;
    // A step from 6 to 7 is saved at once and returns true. A week already at 7 stays there and
    // still returns true, but saveIsNeeded stays raised until the next TrySaveToFirestore.
    if (progress < daysOfWeeklyReward) {
        ++progress;
        TrySaveToFirestore();
    }
    return progress >= daysOfWeeklyReward;
}

}  // namespace GVLEngine::TaskSystem
