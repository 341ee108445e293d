/*
 * Runs a placed turret as a state machine that searches for a zombie, fires until it overheats,
 * cools down and searches again. OnFirstFrame() loads the figures for the player's level and
 * registers the turret, but no state runs until Deployed() is called. OnFrame() then hands control
 * to the method of the current state, and that method sets states to choose what runs on the next
 * frame. The heat and shot clocks come from HeatGauge and the loops from TurretSounds.
 */
#include "game/battle/objects/deployables/DeployableTurretBehaviour.h"

#include "engine/animation/GraphCheck.h"
#include "engine/audio/Sound.h"
#include "engine/content/Companions.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/render/ShapeRenderer.h"
#include "game/battle/Nearest.h"
#include "game/battle/objects/common/PausableObject.h"
#include "game/battle/objects/deployables/DeployablesController.h"
#include "game/battle/objects/deployables/SupportItemLevel.h"

namespace GVLEngine::Entity::Buildables::Outpost::Turret {

DERIVED_FIELDS(DeployableTurretBehaviour, DeployedItem, originalTurretData, pausableObject, states,
               radarUpdateInterval, heatBar, heatBarSlider, smoke, cooldownSound, followTargetSound, shotSound,
               shotTailSound)
COMPANIONS(DeployableTurretBehaviour, pausableObject)
EVENTS(DeployableTurretBehaviour, Deployed)

static const std::vector<std::string> aimTriggers = {"OnDegree0",   "OnDegree30",  "OnDegree60",  "OnDegree90",
                                                     "OnDegree120", "OnDegree150", "OnDegree180", "OnDegree210",
                                                     "OnDegree240", "OnDegree270", "OnDegree300", "OnDegree330"};
static const engine::GraphCheck<DeployableTurretBehaviour> graph({.triggers = aimTriggers, .events = {"Deployed"}});

void DeployableTurretBehaviour::OnFirstFrame() {
    if (originalTurretData) {
        const TurretParameter& level = RowAtPlayersLevel(originalTurretData);
        maxHp = hp = level.hp;
        // The table counts in pixels, the search and the distance check in world units.
        range = level.range / pixelsPerUnit;
        damage = level.damage;
        overheatTime = level.overheatTime;
        cooldownTime = level.cooldownTime;
        shotTime = level.shotTime;
    }
    animator = Get<AnimationMachine>();
    SetActive(smoke, false);
    Register(DeployableType::TURRET);
}

void DeployableTurretBehaviour::OnFrame() {
    // Returning here freezes the clocks of every state. Shoot() starts the firing loop again after
    // the pause.
    if (pausableObject && pausableObject->isPaused) return firing.Stop();
    if (!isDeployed) return;
    switch (states) {
        case TURRET_STATE::LAY: break;
        case TURRET_STATE::READY_TO_FIRE: LookForTarget(); break;
        case TURRET_STATE::IN_ACTION: Shoot(); break;
        case TURRET_STATE::COOLDOWN: CoolDown(); break;
    }
    // Runs in every state, so after a burst longer than radarUpdateInterval the next search scans
    // at once.
    radarElapsed += Time::Frame();
}

void DeployableTurretBehaviour::FlashBody(Colour colour) {
    Log::Message("Torony támadás");
    DeployedItem::FlashBody(colour);
}

void DeployableTurretBehaviour::LookForTarget() {
    SetActive(heatBar, true);
    if (IsOverheated()) {
        states = TURRET_STATE::COOLDOWN;
        return;
    }
    SetActive(smoke, false);
    if (radarElapsed >= radarUpdateInterval) {
        targetEnemy = NearestZombie(object->Position(), 0, range);
        radarElapsed = 0;
    }
    // This may still be the target from before a cooldown, in which case firing resumes without
    // waiting for a scan.
    if (targetEnemy) {
        states = TURRET_STATE::IN_ACTION;
        return;
    }
    HoldStill(animator);
    Drain(Time::Frame());
}

void DeployableTurretBehaviour::Shoot() {
    SetActive(heatBar, true);
    // Also reached on the frame after the range check below has dropped the target. Only here does
    // the burst end with its tail sound.
    if (!targetEnemy) {
        EndBurst(object->Position());
        states = TURRET_STATE::READY_TO_FIRE;
        return;
    }
    if (Distance(Vector2(object->Position()), Vector2(targetEnemy->Position())) > range) {
        targetEnemy = nullptr;
        return;
    }
    Aim();
    // Tested before firing, so the step that reaches the limit still counts and the cooldown
    // begins a frame later. Cool() only adds to cooldownElapsed, which is why it is set to zero
    // here.
    if (IsOverheated()) {
        EndBurst(object->Position());
        cooldownElapsed = 0;
        states = TURRET_STATE::COOLDOWN;
        return;
    }
    firing.Play(shotSound, object->Position());
    if (Fire(Time::Frame())) DealBullet(targetEnemy, damage);
}

void DeployableTurretBehaviour::Aim() {
    if (!animator) return;
    // Adding 15 centres each 30 degree sector on its trigger's angle. An angle of 50 gives 65 /
    // 30, sector 2, OnDegree60; 350 gives 365 / 30, sector 12, which % 12 wraps to OnDegree0.
    const int sector = static_cast<int>((AimAngle(object->Position(), targetEnemy->Position()) + 15) / 30) % 12;
    // Undoes the zero speed that HoldStill() leaves behind.
    animator->speed = 1;
    animator->SetTrigger(aimTriggers[sector]);
}

void DeployableTurretBehaviour::CoolDown() {
    if (!HasCooled()) {
        cooling.Play(cooldownSound, object->Position());
        Cool(Time::Frame());
        HoldStill(animator);
        following.Play(followTargetSound, object->Position());
        return;
    }
    cooling.Stop();
    following.Stop();
    overheatElapsed = 0;
    if (animator) animator->speed = 1;
    states = TURRET_STATE::READY_TO_FIRE;
}

}  // namespace GVLEngine::Entity::Buildables::Outpost::Turret
