#pragma once
#include "game/battle/objects/common/WorkedObject.h"

namespace GVLEngine::Utils {
class GameEventStatus;
}

namespace GVLEngine {

// A reward behind a row of locks. After the last one a window offers it; whoever refuses starts again, for more.
class LockedReward : public WorkedObject {
public:
    Ref<Utils::GameEventStatus> gameEventStatus;  // completed by the window
    Ref<UsageTimerUIController> UIController;
    Ref<SceneObject> rescueSelectionUIPrefab;
    float timeNeedToOpen = 0;  // for each lock
    int lockCount = 10;
    int initialReward = 75, rewardProgress = 2, actualReward = 75;

    float openTimeElapsed = 0;
    int unlockedLockCount = 0;
    Ref<SceneObject> instantiatedRescueSelectionUI;

    void OnFrame() override;

    virtual void ProgressReward() = 0;
    DESCRIBED

protected:
    Work GetWork() override;
    void Complete() override;
    virtual Ref<SceneObject> LockIcon() const = 0;
    virtual Ref<Text> CounterText() const = 0;

private:
    void CashOut();
};

class CashTruckBehaviour : public LockedReward {
public:
    Ref<SceneObject> cashBoxIcon;

    void ProgressReward() override { actualReward *= rewardProgress; }
    DESCRIBED

protected:
    Ref<SceneObject> LockIcon() const override { return cashBoxIcon; }
    Ref<Text> CounterText() const override;
};

class GasTankBehaviour : public LockedReward {
public:
    Ref<SceneObject> gasBoxIcon;

    void ProgressReward() override { actualReward += rewardProgress * initialReward; }
    DESCRIBED

protected:
    Ref<SceneObject> LockIcon() const override { return gasBoxIcon; }
    Ref<Text> CounterText() const override;
};

}  // namespace GVLEngine
