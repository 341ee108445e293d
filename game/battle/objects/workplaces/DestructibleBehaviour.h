#pragma once
#include "game/battle/objects/common/BreakableObject.h"

namespace GVLEngine {

class PausableObject;
class UsageSensorBehaviour;

// An object that the heroes in its work area shoot apart. Its remains stay until the mission's script removes them.
class DestructibleBehaviour : public BreakableObject {
public:
    Ref<UsageSensorBehaviour> usageSensor;
    Ref<PausableObject> pausableObject;
    Ref<SceneObject> usageArea, sensorAreaPrefab, usageSensorPrefab;
    Ref<SceneObject> warningGO;  // shown while it waits for a hero

    DestructibleBehaviour() { maxHp = hp = 1000; }
    void OnFirstFrame() override { GetHPController(); }
    void OnFrame() override;

    void Explode();
    void Break() override { Explode(); }
    DESCRIBED
};

class DestructibleStaminaController : public BreakableBar {
    DESCRIBED
};

}  // namespace GVLEngine
