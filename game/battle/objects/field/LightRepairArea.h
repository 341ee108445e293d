#pragma once
#include "game/battle/objects/common/WorkedObject.h"

namespace engine {
class PathArea;
}

namespace GVLEngine::EventGamePlay {

// A lamp whose light keeps zombies out. Heroes charge it; left alone it drains, and goes out.
class LightRepairArea : public WorkedObject {
public:
    Ref<SceneObject> uvLightGO;
    Ref<engine::PathArea> onlyHeroesArea, basicArea;  // the lit ground, with the light on and off
    Ref<UsageTimerUIController> UIController;
    float repairTimeDuration = 0;

    float repairTimeElapsed = 0;  // the charge
    DESCRIBED

protected:
    Work GetWork() override;
    void Complete() override { SetLight(true); }  // a full lamp just stays on
    void OnProgress() override { SetLight(true); }
    void OnIdle() override;

private:
    void SetLight(bool on);
};

}  // namespace GVLEngine::EventGamePlay
