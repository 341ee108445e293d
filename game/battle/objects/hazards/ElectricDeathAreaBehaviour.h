#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

class DeathAreaSensorBehaviour;

// A live floor that the mission's script switches.
class ElectricDeathAreaBehaviour : public Component {
public:
    Ref<SceneObject> electricityGO, smokeGO;  // its looks when on and when off
    Ref<DeathAreaSensorBehaviour> deathAreaSensorRef;
    bool isDeathAreaActive = true;

    void OnFirstFrame() override { Switch(isDeathAreaActive); }

    void SetOn() { Switch(true); }
    void SetOff() { Switch(false); }
    DESCRIBED

private:
    void Switch(bool on);
};

}  // namespace GVLEngine
