/*
 * Holds the heat, sound and aiming steps that the placed and the manned turret share. Fire() heats
 * the gun and times its shots, Drain() lowers the heat, and Cool() counts a cooldown; the turrets
 * decide which one runs and how long a step is.
 */
#include "game/battle/objects/deployables/Turret.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/data/Fields.h"
#include "engine/render/ShapeRenderer.h"
#include "game/battle/Area.h"
#include "game/battle/Effects.h"
#include "game/battle/objects/common/UsageTimerUIController.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"
#include "game/data/units/DamageType.h"

#include <cmath>
#include <numbers>

namespace GVLEngine {

ENUM(TURRET_STATE, LAY, READY_TO_FIRE, IN_ACTION, COOLDOWN)

void ShowOnGauge(Ref<ShapeRenderer> ring, float share) {
    if (ring) ring->endAngle = RingAngle(RingRule::From120, share);
}

bool HeatGauge::Fire(float seconds) {
    overheatElapsed += seconds;
    ShowOnGauge(heatBarSlider, overheatElapsed / overheatTime);
    // With shotTime 0.5 and steps of 0.25 from zero, two calls return false and the third returns
    // true and starts over. Heat rises in all three.
    const bool isDue = shotElapsed >= shotTime;
    shotElapsed = isDue ? 0 : shotElapsed + seconds;
    return isDue;
}

void HeatGauge::Drain(float seconds) {
    if (overheatElapsed <= 0) return;
    overheatElapsed -= seconds;
    ShowOnGauge(heatBarSlider, overheatElapsed / overheatTime);
}

void HeatGauge::Cool(float seconds) {
    SetActive(smoke, true);
    cooldownElapsed += seconds;
    ShowOnGauge(heatBarSlider, 1 - cooldownElapsed / cooldownTime);
}

void TurretSounds::EndBurst(Vector3 position) {
    firing.Stop();
    PlaySound(shotTailSound, position);
}

void TurretSounds::Silence() {
    for (LoopSound* sound : {&cooling, &following, &firing}) sound->Stop();
}

// Gives 0 for a target to the right, 90 for one at lower y, 180 to the left and 270 at higher y.
float AimAngle(Vector2 from, Vector2 target) {
    const Vector2 back = from - target;
    return 180 - std::atan2(back.y, back.x) * 180 / std::numbers::pi_v<float>;
}

void HoldStill(Ref<AnimationMachine> gun) {
    if (!gun) return;
    gun->speed = 0;
    gun->JumpTo(gun->StateName());
}

void DealBullet(Ref<SceneObject> target, int damage) {
    // The target must be set; both Shoot() methods test it first.
    DamageZombie(target->Get<Entity::Enemy::EnemyAIBehaviour>(), damage, Data::DamageType::BULLET_DAMAGE);
}

}  // namespace GVLEngine
