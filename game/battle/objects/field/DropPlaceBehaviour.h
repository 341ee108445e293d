#pragma once
#include "game/battle/objects/common/WorkedObject.h"

namespace GVLEngine {

// Where heroes call an air drop. After each it needs a while to reload.
class DropPlaceBehaviour : public WorkedObject {
public:
    Ref<SceneObject> UI, reloadUI;  // hold the two rings
    Ref<UsageTimerUIController> UIController;
    Ref<ShapeRenderer> reloadBarSlider;
    Ref<SceneObject> parachutePrefab;
    float timeNeedToOpen = 0, timeNeedToReload = 0;
    bool reloaded = true;

    float openTimeElapsed = 0, reloadTimeElapsed = 0;

    void OnFrame() override;
    DESCRIBED

protected:
    Work GetWork() override;
    void Complete() override;

private:
    void Reload();
};

}  // namespace GVLEngine
