#pragma once
#include "game/battle/objects/common/WorkedObject.h"

namespace GVLEngine {

enum class CRATE_STATE { CLOSED, ON_OPEN, OPENED };

// A crate that heroes open by standing at it.
class Crate : public WorkedObject {
public:
    Ref<SceneObject> crateUI;  // holds the ring
    Ref<UsageTimerUIController> crateUIController;
    CRATE_STATE states{};
    float timeNeedToOpen = 0;
    float dropDistance = 2;
    Ref<Sound> openingSound, openSound;

    float openTimeElapsed = 0;

    void OnFirstFrame() override;

    void Shake();
    DESCRIBED

protected:
    Work WorkOf(ProgressRule rule);
    void Complete() override;
    virtual void GiveContent() = 0;  // while it still counts as closed

private:
    void ShowOpen();
};

}  // namespace GVLEngine
