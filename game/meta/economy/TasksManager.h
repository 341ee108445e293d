#pragma once
#include "game/Common.h"
#include "game/data/ServiceLinks.h"

namespace GVLEngine::TaskSystem {

// The daily tasks' progress. Lives as long as the program; absent where a battle is started by itself.
class TasksManager : public Component, public Data::TasksLink {
public:
    static Ref<TasksManager> SharedInstance;

    bool saveIsNeeded = false;  // there has been progress since the last save

    void OnWake() override;
    void TryIncreaseTask(int ID, int value = 1) override;
    void TrySaveToFirestore() override;
    DESCRIBED
};

}  // namespace GVLEngine::TaskSystem
