/*
 * Runs a gun that a hero has to man. TryUse() seats the hero, InitTurret() arms the gun, and
 * TryClear() returns it to LAY. While it is armed, OnFrame() moves it between searching, shooting
 * and cooling down; in LAY it only loses heat. The heat outlasts the user, so the next one can
 * find the gun still warm or overheated.
 */
#include "game/battle/objects/deployables/InteractiveTurretBehaviour.h"

#include "engine/animation/GraphCheck.h"
#include "engine/audio/Sound.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/render/Picture.h"
#include "engine/render/ShapeRenderer.h"
#include "engine/render/SpriteRenderer.h"
#include "game/battle/Effects.h"
#include "game/battle/Nearest.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/data/units/HeroData.h"

namespace GVLEngine {

FIELDS(InteractiveTurretBehaviour, states, range, damage, overheatTime, cooldownTime, shotTime, sitInOutSound,
       cooldownSound, followTargetSound, shotSound, shotTailSound, animator, turretAnimator, uiIcon, leaveButton,
       turretRef, heatBar, heatBarSlider, smoke)
EVENTS(InteractiveTurretBehaviour, InitTurret)

static const engine::GraphCheck<InteractiveTurretBehaviour> graph(
    {.triggers = {"StepIn", "StepOut", "StopShot", "Shot", "Cooldown"}, .events = {"InitTurret"}},
    &InteractiveTurretBehaviour::animator);

static constexpr float step = Time::fixedStep;

void InteractiveTurretBehaviour::OnFirstFrame() {
    // A gun manned before its first frame keeps the parts as TryUse() set them.
    if (states != TURRET_STATE::LAY || user) return;
    SetActive(uiIcon, true);
    for (const Ref<SceneObject> part : {leaveButton, turretRef, heatBar, smoke}) SetActive(part, false);
}

void InteractiveTurretBehaviour::OnFrame() {
    // Forced because InitTurret() can arrive after TryClear() has emptied the gun. isCleared is
    // then true already, and an unforced call would leave the gun armed with nobody in it.
    if (states != TURRET_STATE::LAY && !user) TryClear(true);
    switch (states) {
        case TURRET_STATE::LAY: return CoolOffUnmanned();
        case TURRET_STATE::READY_TO_FIRE: return LookForTarget();
        case TURRET_STATE::IN_ACTION: return Shoot();
        case TURRET_STATE::COOLDOWN: return CoolDown();
    }
}

void InteractiveTurretBehaviour::TryUse(Ref<SceneObject> newUser) {
    // Tests the user as well as the state, since the state stays LAY until InitTurret(). A second
    // hero is thus refused while the first is climbing in.
    if (!CheckIfEmpty()) return;
    user = newUser;
    userHeroAI = user->Get<Entity::Hero::HeroAIBehaviour>();
    SetActive(uiIcon, false);
    if (const auto button = leaveButton ? leaveButton->Get<engine::SpriteRenderer>() : nullptr; button && userHeroAI)
        button->picture = userHeroAI->GetInstantiatedHeroData()->cancelUsObjectBtn;
    SetActive(leaveButton, true);
    SetActive(heatBar, true);
    Animate(animator, "StepIn");
    PlaySound(sitInOutSound, object->Position());
    isCleared = false;
}

void InteractiveTurretBehaviour::InitTurret() {
    SetActive(turretRef, true);
    states = TURRET_STATE::READY_TO_FIRE;
}

void InteractiveTurretBehaviour::TryClear(bool isForced) {
    if (isCleared && !isForced) return;
    // The cooling loop is left alone here; CoolOffUnmanned() plays it while the gun is warm and
    // stops it afterwards.
    firing.Stop();
    following.Stop();
    user = nullptr;
    userHeroAI = nullptr;
    SetActive(uiIcon, true);
    SetActive(leaveButton, false);
    SetActive(turretRef, false);
    Animate(animator, "StepOut");
    PlaySound(sitInOutSound, object->Position());
    states = TURRET_STATE::LAY;
    isCleared = true;
}

Ref<SceneObject> InteractiveTurretBehaviour::FindClosestEnemy(float min, float max) const {
    return NearestZombie(object->Position(), min, max);
}

// Also runs with a hero seated, until InitTurret() changes the state.
void InteractiveTurretBehaviour::CoolOffUnmanned() {
    // The heat of an overheated gun is cleared in one go when its cooldown is over. The next frame
    // then finds it cold and hides the smoke and the bar.
    if (IsOverheated() && HasCooled()) {
        cooling.Stop();
        overheatElapsed = 0;
        return;
    }
    const bool isWarm = overheatElapsed > 0;
    SetActive(smoke, isWarm);
    SetActive(heatBar, isWarm);
    if (!isWarm) return cooling.Stop();
    cooling.Play(cooldownSound, object->Position());
    // Cool() leaves overheatElapsed as it is, so an overheated gun stays so until the block above
    // clears it. A gun that is only warm loses its heat step by step.
    IsOverheated() ? Cool(step) : Drain(step);
}

void InteractiveTurretBehaviour::LookForTarget() {
    SetActive(heatBar, true);
    if (IsOverheated()) {
        states = TURRET_STATE::COOLDOWN;
        return;
    }
    SetActive(smoke, false);
    cooling.Stop();  // of a gun that was manned while still warm
    Animate(animator, "StopShot");
    // Searches on every frame, without the interval that DeployableTurretBehaviour keeps. The
    // range is stored in pixels and converted here.
    targetEnemy = FindClosestEnemy(0, range / pixelsPerUnit);
    if (targetEnemy) {
        states = TURRET_STATE::IN_ACTION;
        return;
    }
    HoldStill(turretAnimator);
    Drain(step);
}

void InteractiveTurretBehaviour::Shoot() {
    SetActive(heatBar, true);
    if (!targetEnemy) {
        EndBurst(object->Position());
        Animate(animator, "StopShot");
        states = TURRET_STATE::READY_TO_FIRE;
        return;
    }
    if (turretAnimator) {
        turretAnimator->speed = 1;
        // Passes the angle itself, where DeployableTurretBehaviour chooses among twelve triggers.
        turretAnimator->SetNumber("degree", AimAngle(object->Position(), targetEnemy->Position()));
    }
    // Comes before Fire(), so the step that reaches the limit can still shoot and the cooldown
    // starts on the next frame.
    if (IsOverheated()) {
        EndBurst(object->Position());
        Animate(animator, "Cooldown");
        cooldownElapsed = 0;
        states = TURRET_STATE::COOLDOWN;
        return;
    }
    firing.Play(shotSound, object->Position());
    Animate(animator, "Shot");
    if (Fire(step)) DealBullet(targetEnemy, damage);
}

void InteractiveTurretBehaviour::CoolDown() {
    if (!HasCooled()) {
        Animate(animator, "Cooldown");
        cooling.Play(cooldownSound, object->Position());
        Cool(step);
        HoldStill(turretAnimator);
        following.Play(followTargetSound, object->Position());
        return;
    }
    cooling.Stop();
    following.Stop();
    overheatElapsed = 0;
    // HoldStill() set the speed to 0 on the frames before, and it does not restore it.
    if (turretAnimator) turretAnimator->speed = 1;
    Animate(animator, "StopShot");
    states = TURRET_STATE::READY_TO_FIRE;
}

}  // namespace GVLEngine
