#pragma once
#include "game/Common.h"

namespace GVLEngine::TaskSystem {

class DailyTaskPanel;

// The tasks screen: today's three tasks, the bonus for claiming all of them, and the way to the weekly gold key.
class TasksLayerBehaviour : public Component {
public:
    static Ref<TasksLayerBehaviour> SharedInstance;

    Ref<Text> currentTasksRemainingTimeTxt;
    std::vector<Ref<DailyTaskPanel>> dailyTaskPanelList;
    Ref<SceneObject> dailyBonusGO, dailyBonusCompletedGO;
    Ref<SceneObject> weeklyProgressBarGO;
    Ref<Text> weeklyProgressBarTxt;
    Ref<SceneObject> weeklyRewardGO, weeklyRewardInfoGO;

    void OnWake() override;
    void OnEnable() override;
    void OnFrame() override;

    void ResetCurrentTasks();
    void ResetTasks() { ResetCurrentTasks(); }
    void RedrawDailyBonus();
    void RedrawWeeklyProgress();

    void RewardFullDay();  // after each claim; the day's third pays the bonus and takes a step of the week
    void ClaimDailyBonus();
    void ClaimWeeklyReward();

    void ShowWeeklyRewardInfo();
    void HideWeeklyRewardInfo();
    DESCRIBED
};

}  // namespace GVLEngine::TaskSystem
