#pragma once
#include "game/Common.h"

namespace GVLEngine::TaskSystem {

// The daily tasks' progress. Lives as long as the program; absent where a battle is started by itself.
class TasksManager : public Component {
public:
    static Ref<TasksManager> SharedInstance;

    bool saveIsNeeded = false;  // there has been progress since the last save

    void OnWake() override;
    void TryIncreaseTask(int ID) { TryIncreaseTask(ID, 1); }
    void TryIncreaseTask(int ID, int value);
    void TrySaveToFirestore();  // at the end of a mission, since progress comes with every hit
    DESCRIBED
};

}  // namespace GVLEngine::TaskSystem
