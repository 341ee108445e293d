#pragma once
#include "game/battle/objects/workplaces/Workplace.h"

namespace GVLEngine {

// A blockade, which only the mechanic can take apart, and only while the bus panel is there. Its remains stay in the
// way until the mission's script removes them.
class DestroyableBehaviour : public Workplace {
public:
    float timeNeedToDestroy = 0;
    Ref<Sound> destroyingSound;

    float GetTimeElapsed() const { return openTimeElapsed; }
    DESCRIBED

protected:
    Work GetWork() override { return WorkOf(timeNeedToDestroy, destroyingSound, ProgressRule::Mechanic); }
    void TryWork(float seconds) override;
    void Complete() override;
    void OnProgress() override;
    void OnIdle() override;
};

}  // namespace GVLEngine
