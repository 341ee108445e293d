/*
 * Gathers progress on today's tasks in memory and saves it in batches. TryIncreaseTask raises a
 * counter and sets saveIsNeeded; TrySaveToFirestore clears that flag and saves once, however many
 * increases came before. With the flag unset it does nothing.
 */
#include "game/meta/economy/TasksManager.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/Find.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/daily/TasksData.h"

namespace GVLEngine::TaskSystem {

using namespace Data;

FIELDS(TasksManager)

Ref<TasksManager> TasksManager::SharedInstance;

void TasksManager::OnWake() {
    if (BecomeSharedForever(SharedInstance, this)) TasksLink::SharedInstance = SharedInstance;
}

void TasksManager::TryIncreaseTask(int ID, int value) {
    const TasksData& data = *DataManager::SharedInstance->TasksData();
    const auto progress =
        FindFirst(data.tasksOfToday.value_or(TaskList()), [&](const TaskSaveableMetaData& it) { return it.ID == ID; });
    const auto task = FindFirst(data.tasks, [&](const GVLTask& it) { return it.saveables.ID == ID; });
    if (!progress || !task || progress->pieces >= task->maxPieces) return;
    // Capped at the task's goal: with maxPieces 5, 4 pieces and a value of 3 give 5, not 7.
    // DailyTaskPanel takes a task as finished only when the two numbers are equal.
    progress->pieces = std::min(task->maxPieces, progress->pieces + value);
    saveIsNeeded = true;
}

void TasksManager::TrySaveToFirestore() {
    if (std::exchange(saveIsNeeded, false)) TrySave(&SaveManagerLink::SaveTasksOfTodayToFirestore);
}

}  // namespace GVLEngine::TaskSystem
