/*
 * Decides what an old hero does, with orders ahead of fights. An order arrives as the path
 * finder's target, and `FollowOrder` turns the type of that target into a state; the walking and
 * fighting routines ask it on each unpaused frame before their own work. With no order waiting, an
 * idle hero lets the radar choose an enemy. Each routine runs while `states` keeps its value, and
 * walks start with `SetOut`, which also calls the helper.
 */
#include "game/legacy/units/HeroFSM.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "game/battle/objects/deployables/InteractiveTurretBehaviour.h"
#include "game/battle/objects/supplies/SupplyBehaviour.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/WeaponData.h"
#include "game/legacy/units/HelperAI.h"
#include "game/legacy/units/HelperFSM.h"
#include "game/legacy/units/HeroAI.h"

namespace GVLEngine::Entity::Hero::Deprecated {

using enum HERO_STATE;

ENUM(HERO_STATE, IDLE, MOVE, MOVE_TO_USE_OBJECT, MOVE_TO_TAKE_SUPPLY, MOVE_TO_ENEMY, TARGETING, ATTACK_BASE,
     ATTACK_SPECIAL1, ATTACK_SPECIAL2, SIT_IN_TURRET, USE, CINEMATIC_IDLE)
FIELDS(HeroFSM, states)
DERIVED_FIELDS(HeroPathFinderBehaviour, PathFinderBehaviour, heroFSM, heroAI)

static constexpr float turretReach = 4.5f, supplyReach = 300 / pixelsPerUnit;

void HeroFSM::OnFirstFrame() {
    // Fetched before `Start`, since the routines and the radar work through it.
    heroAI = Get<HeroAI>();
    Start();
}

void HeroFSM::UpdateRadar() {
    if (IsPaused() || states != IDLE) return;
    if (const Ref<SceneObject> enemy = heroAI->FindClosestEnemy(0, heroAI->BaseWeaponRange())) {
        // The target goes in before the state, because `AttackBase` acts only on an ENEMY target.
        pathFinder->SetTargetForShoot(New<Target>(Target{.targetType = TARGET_TYPE::ENEMY, .targetEntity = enemy}));
        states = ATTACK_BASE;
    } else if (heroAI->heroData->baseWeapon->weaponType == WeaponType::MELEE) {
        // Only a melee hero walks up to an enemy; one with another weapon waits until something
        // comes within weapon range.
        if (const Ref<SceneObject> prey = heroAI->FindClosestEnemy(0, InUnits(heroAI->chaseRange)))
            GoFor(prey, MOVE_TO_ENEMY);
    }
}

Routine HeroFSM::RoutineOf(HERO_STATE state) {
    switch (state) {
        case IDLE: return Idle();
        case MOVE: return Move();
        case MOVE_TO_USE_OBJECT: return MoveToUseObject();
        case MOVE_TO_TAKE_SUPPLY: return MoveToTakeSupply();
        case MOVE_TO_ENEMY: return MoveToEnemy();
        case ATTACK_BASE: return AttackBase();
        case SIT_IN_TURRET: return SitInTurret();
        case CINEMATIC_IDLE: return StandStillWhile(state);
        // Targeting, both special attacks and USE come here; this routine only holds such a state
        // until something else changes it.
        default: return While(state);
    }
}

Routine HeroFSM::Idle() {
    // The state may change during this wait, so it is tested again afterwards.
    co_await WhilePaused();
    // The radar would put its enemy in the place of an order that waits.
    if (states == IDLE && !FollowOrder()) UpdateRadar();
    for (float clock = 0; states == IDLE; co_await NextFrame())
        if (!IsPaused() && !FollowOrder()) TickRadar(clock);
}

Routine HeroFSM::Move() {
    SetOut();
    footsteps.Play(heroAI->heroData->footStepSound, object->Position());
    for (; states == MOVE; co_await NextFrame())
        if (!IsPaused() && !FollowOrder() && pathFinder->reachedEndOfPath) DropTarget();
    // Reached whichever way the state changed; `OnDisable` covers a hero that is switched off in
    // mid-walk.
    footsteps.Stop();
}

// Anything but a turret is worked on through its own work area.
Routine HeroFSM::MoveToUseObject() {
    Log::Message("MoveToUse");
    SetOut();
    // Remembered so that `FollowOrder` can tell a new object of the same kind from this one.
    const Ref<SceneObject> goal = TargetObject();
    for (; states == MOVE_TO_USE_OBJECT; co_await NextFrame()) {
        if (IsPaused() || FollowOrder(goal) || !pathFinder->reachedEndOfPath) continue;
        // With another kind of object the hero just stands at the end of its path until the state
        // or the target changes.
        if (TargetType() != TARGET_TYPE::TURRET || !IsTargetWithin(turretReach)) continue;
        Log::Message("Vége");
        Log::Message(goal->Tag());
        turret = goal->Get<InteractiveTurretBehaviour>();
        const bool isFree = turret->CheckIfEmpty();
        DropTarget();
        if (!isFree) continue;
        // Must come before the state change: `SitInTurret` keeps the seat only while the turret's
        // user is this unit.
        turret->TryUse(object);
        states = SIT_IN_TURRET;
    }
}

Routine HeroFSM::MoveToTakeSupply() {
    co_await WhilePaused();
    SetOut();
    const Ref<SceneObject> supply = TargetObject();
    for (; states == MOVE_TO_TAKE_SUPPLY; co_await NextFrame()) {
        if (IsPaused() || FollowOrder(supply) || !pathFinder->reachedEndOfPath || TargetObject() != supply) continue;
        // A supply that has vanished has no distance to test; the hero goes straight on to drop
        // the target.
        if (supply && !IsTargetWithin(supplyReach)) continue;
        if (supply && supply->Get<SupplyBehaviour>()->isInteractableInScene) supply->Get<SupplyBehaviour>()->TakeUp();
        DropTarget();
    }
}

Routine HeroFSM::MoveToEnemy() {
    Log::Message(object->Name() + " ENTER THE CHASE STATE");
    co_await WhilePaused();
    // During the pause the state may have changed or an order may have come in, and either ends
    // the chase before it starts.
    if (states != MOVE_TO_ENEMY || FollowOrder()) co_return;
    SetOut();
    StartFollowing();
    for (; states == MOVE_TO_ENEMY; co_await NextFrame()) {
        if (IsPaused() || FollowOrder() || TargetType() != TARGET_TYPE::ENEMY) continue;
        if (!TargetObject()) {
            DropTarget();
        } else if (IsTargetWithin(heroAI->BaseWeaponRange())) {
            // Stops the walk at weapon range, so the hero doesn't go on towards the enemy while
            // striking.
            pathFinder->ClearPath();
            Become(ATTACK_BASE);
        }
    }
}

Routine HeroFSM::AttackBase() {
    for (; states == ATTACK_BASE; co_await NextFrame()) {
        if (IsPaused() || FollowOrder() || TargetType() != TARGET_TYPE::ENEMY) continue;
        // Called on every frame in range; the weapon's own readiness sets the pace of the blows.
        if (IsTargetWithin(heroAI->BaseWeaponRange())) heroAI->TryBaseAttack(TargetObject());
        else DropTarget();
    }
}

Routine HeroFSM::SitInTurret() {
    heroAI->SitInTurret();
    // A tap on the turret empties it.
    while (states == SIT_IN_TURRET && turret && turret->user == object) co_await NextFrame();
    // The seat was emptied while the state still held, so the hero gets its body back and
    // `SitOutTurret` sets IDLE.
    if (states == SIT_IN_TURRET) heroAI->SitOutTurret();
}

bool HeroFSM::FollowOrder(Ref<SceneObject> goal) {
    HERO_STATE ordered = states;
    switch (TargetType()) {
        case TARGET_TYPE::POSITION: ordered = MOVE; break;
        case TARGET_TYPE::CRATE:
        case TARGET_TYPE::BARRICADE:
        case TARGET_TYPE::DOOR:
        case TARGET_TYPE::TURRET: ordered = MOVE_TO_USE_OBJECT; break;
        case TARGET_TYPE::SUPPLY: ordered = MOVE_TO_TAKE_SUPPLY; break;
        default: return false;
    }
    // A new position during MOVE needs no new state, nor does the same object again. While walking
    // to one supply, an order for another goes on to IDLE, from where `Idle` starts the new walk.
    if (ordered == states && (ordered == MOVE || TargetObject() == goal)) return false;
    if (states == MOVE && TargetType() == TARGET_TYPE::TURRET) Log::Message("Move");
    // For another object of the same kind the walk starts over, by way of standing.
    Become(ordered == states ? IDLE : ordered);
    // Tells the caller to leave the rest of its frame alone, as its state is over.
    return true;
}

void HeroFSM::SetOut() {
    heroAI->ResetBodyDirection();
    // A fighting helper isn't called away. `helperAI` stays empty until a helper reports itself
    // through `SetHelper`.
    if (helperAI && helperAI->helperFSM->states != HELPER_STATE::ATTACK) helperAI->helperFSM->CalledByMaster();
}

void HeroPathFinderBehaviour::InitEntityParameters() {
    animator = heroAI->animator;
    speed = heroAI->speed;
}

void HeroPathFinderBehaviour::SetEntityDirectionX(float direction) { heroAI->SetBodyDirection(direction); }

}  // namespace GVLEngine::Entity::Hero::Deprecated
