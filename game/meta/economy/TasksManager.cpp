#include "game/meta/economy/TasksManager.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"

namespace GVLEngine::TaskSystem {

FIELDS(TasksManager)

Ref<TasksManager> TasksManager::SharedInstance;

void TasksManager::OnWake() { engine::BecomeSharedForever(SharedInstance, this); }
void TasksManager::TryIncreaseTask(int, int) {}

}  // namespace GVLEngine::TaskSystem
