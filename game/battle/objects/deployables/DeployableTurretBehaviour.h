/*
 * Declares a turret that is a breakable deployed item with a heat gauge and looping sounds. Its
 * figures come from a table, and its state, target and clocks change as it runs.
 */
#pragma once
#include "game/battle/objects/deployables/DeployedItem.h"
#include "game/battle/objects/deployables/Turret.h"

namespace GVLEngine {
class PausableObject;
}
namespace GVLEngine::Data {
struct TurretData;
}

namespace GVLEngine::Entity::Buildables::Outpost::Turret {

// Shoots the nearest zombie until it overheats, then cools down.
class DeployableTurretBehaviour : public DeployedItem, public HeatGauge, public TurretSounds {
public:
    Ref<TurretData> originalTurretData;
    Ref<PausableObject> pausableObject;
    TURRET_STATE states = TURRET_STATE::READY_TO_FIRE;
    float radarUpdateInterval = 0.5f;

    // In world units, unlike the table's range.
    float range = 0;
    int damage = 0;
    // Starts at zero, so the first scan waits a full radarUpdateInterval.
    float radarElapsed = 0;
    Ref<SceneObject> targetEnemy;
    bool isDeployed = false;

    void OnFirstFrame() override;
    void OnFrame() override;
    void OnDisable() override { Silence(); }

    // Named as an event in the animation graph check; OnFrame() runs no state before it.
    void Deployed() { isDeployed = true; }
    void FlashBody(Colour colour) override;
    DESCRIBED

private:
    void LookForTarget();
    void Shoot();
    void Aim();
    void CoolDown();

    Ref<AnimationMachine> animator;
};

}  // namespace GVLEngine::Entity::Buildables::Outpost::Turret
