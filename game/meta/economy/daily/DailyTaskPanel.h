#pragma once
#include "game/Common.h"

namespace GVLEngine::Data {
struct GVLTask;
struct TaskSaveableMetaData;
}  // namespace GVLEngine::Data

namespace GVLEngine::TaskSystem {

// One of today's tasks on the tasks screen.
class DailyTaskPanel : public Component {
public:
    Ref<SceneObject> progressBarGO;
    Ref<Text> progressBarTxt, taskDescTxt, cashRewardValueTxt;
    Ref<SceneObject> completedGO, claimBtnGO, rewardGO, collectCashFromTr;

    Shared<Data::GVLTask> task;
    Shared<Data::TaskSaveableMetaData> taskSaveableMetaData;

    void Init(Shared<Data::TaskSaveableMetaData> progress);  // hides the row when the pool has no such task
    void Claim();
    DESCRIBED

private:
    void Redraw();
};

}  // namespace GVLEngine::TaskSystem
