#pragma once
#include "game/battle/objects/common/BreakableBar.h"

namespace GVLEngine {

class PausableObject;
class SpriteFlash;
class UsageSensorBehaviour;

// An object that the heroes in its work area shoot apart. Its remains stay until the mission's script removes them.
class DestructibleBehaviour : public Component, public Breakable {
public:
    float maxHp = 1000, hp = 1000;
    Ref<UsageSensorBehaviour> usageSensor;
    Ref<PausableObject> pausableObject;
    Ref<SceneObject> usageArea, sensorAreaPrefab, usageSensorPrefab;
    Ref<SceneObject> warningGO;  // shown while it waits for a hero

    void OnFirstFrame() override { GetHPController(); }
    void OnFrame() override;

    Ref<BreakableBar> GetHPController();
    void Explode();

    float& HitPoints() override { return hp; }
    float MaxHitPoints() const override { return maxHp; }
    void FlashBody(Colour colour) override;
    void Break() override { Explode(); }
    DESCRIBED

private:
    Ref<BreakableBar> hpController;
    Ref<SpriteFlash> spriteFlashBodyGFX;
};

class DestructibleStaminaController : public BreakableBar {
    DESCRIBED
};

}  // namespace GVLEngine
