#pragma once
#include "game/Common.h"
#include "game/data/ServiceLinks.h"
#include "game/meta/economy/daily/DayWatch.h"

namespace GVLEngine::TaskSystem {

// The daily tasks' progress. Lives as long as the program; absent where a battle is started by itself.
class TasksManager : public Component, public Data::TasksLink {
public:
    static Ref<TasksManager> SharedInstance;
    static constexpr int daysOfWeeklyReward = 7;

    bool saveIsNeeded = false;  // there has been progress since the last save
    DayWatch day;

    void OnWake() override;
    void OnFrame() override;

    void TryIncreaseTask(int ID, int value = 1) override;
    void TrySaveToFirestore() override;
    bool TryIncreaseWeeklyProgress();  // true when it is full
    DESCRIBED

private:
    void StartNewDay();
};

}  // namespace GVLEngine::TaskSystem
