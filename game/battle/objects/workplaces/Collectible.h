#pragma once
#include "game/battle/objects/common/WorkedObject.h"

namespace GVLEngine {

enum class RepairPartStartStatus { HIDE, SHOW };

// Something that takes a hero a while to pick up. Its last clip counts it on the bus panel and removes it.
class Collectible : public WorkedObject {
public:
    RepairPartStartStatus status{};  // a hidden one waits for `Show`
    Ref<AnimationMachine> animator;
    Ref<UsageTimerUIController> UIController;
    Ref<SceneObject> usageArea, sensorAreaPrefab, usageSensorPrefab;
    float collectTime = 30;

    float elapsedTime = 0;
    bool isCollected = false;

    void OnFirstFrame() override;

    void Show();
    void Collect();
    void SetSeen(bool isSeen);  // by the squad, through the fog of war
    DESCRIBED

protected:
    Work WorkOf(ProgressRule rule);
    void Complete() override { Collect(); }
    void OnProgress() override;
    void OnIdle() override;
    virtual void MoveMarksTo(const char* layer);
};

}  // namespace GVLEngine
