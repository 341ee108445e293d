#pragma once
#include "game/battle/objects/common/WorkedObject.h"

namespace GVLEngine {

enum class DYNAMIT_STATE { BLUEPRINT, ON_CONSTRUCT, CONSTRUCTED };

// A charge that heroes plant. The mission's script sets off the blast.
class DynamitBehaviour : public WorkedObject {
public:
    Ref<SceneObject> UI;  // holds the ring
    Ref<UsageTimerUIController> UIController;
    Ref<AnimationMachine> animator;
    DYNAMIT_STATE states{};
    float timeNeedToOpen = 0;

    float openTimeElapsed = 0;

    void OnFirstFrame() override;

    void Shake();
    DESCRIBED

protected:
    Work GetWork() override;
    void Complete() override;
};

}  // namespace GVLEngine
