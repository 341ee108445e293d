#pragma once
#include "game/battle/objects/common/LoopSound.h"

// What the deployed turret and the mountable one have in common. Each has its own rules of when to do what.
namespace GVLEngine {

enum class TURRET_STATE { LAY, READY_TO_FIRE, IN_ACTION, COOLDOWN };

// A ring that runs from 120 to 360 degrees.
void ShowOnGauge(Ref<ShapeRenderer> ring, float share);

// The heat of a gun, its rhythm, and the ring and smoke that show them. All times are seconds.
struct HeatGauge {
    float overheatTime = 0, cooldownTime = 0, shotTime = 0;
    float overheatElapsed = 0, cooldownElapsed = 0, shotElapsed = 0;
    Ref<SceneObject> heatBar, smoke;
    Ref<ShapeRenderer> heatBarSlider;

    bool IsOverheated() const { return overheatElapsed >= overheatTime; }
    bool HasCooled() const { return cooldownElapsed >= cooldownTime; }
    bool Fire(float seconds);   // heats it; true when a shot is due
    void Drain(float seconds);  // the heat of an idle gun, if there is any
    void Cool(float seconds);   // an overheated one
};

struct TurretSounds {
    Ref<Sound> sitInOutSound, cooldownSound, followTargetSound, shotSound, shotTailSound;
    LoopSound cooling, following, firing;

    void EndBurst(Vector3 position);
    void Silence();
};

// Clockwise from the right, 0 to 360 degrees; 180 for a target on the spot.
float AimAngle(Vector2 from, Vector2 target);

// Holds a gun at the start of its clip.
void HoldStill(Ref<AnimationMachine> gun);

// A target that is no zombie takes nothing.
void DealBullet(Ref<SceneObject> target, int damage);

}  // namespace GVLEngine
