/*
 * Decides what an enemy does. Each state has a routine that runs until states changes; Idle and
 * Chase look for prey through the radar, and Attack starts and stops the repeated attack in
 * EnemyAI. Heroes in panic or in a turret are passed over when choosing and dropped when already
 * chosen. EnemyPathFinderBehaviour links the shared path finding to the enemy's body, speed and
 * animator.
 */
#include "game/legacy/units/EnemyFSM.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/core/Random.h"
#include "engine/data/Fields.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/data/units/EnemyData.h"
#include "game/legacy/units/EnemyAI.h"

namespace GVLEngine::Entity::Enemy::Deprecated {

using PlayState::Management::Team::TeamController;

ENUM(ENEMY_STATE, IDLE, CHASE, ATTACK, CINEMATIC_IDLE, KNOCKBACKED)
FIELDS(EnemyFSM, states)
DERIVED_FIELDS(EnemyPathFinderBehaviour, PathFinderBehaviour, enemyFSM, enemyAI)

static void ShowStanding(AnimationMachine& animator) {
    animator.SetNumber("SpeedY", 0);
    animator.SetTrigger("Idle");
}

void EnemyFSM::OnFirstFrame() {
    // Fetched before Start, since the state routines use it.
    enemyAI = Get<EnemyAI>();
    Start();
}

// From IDLE, prey within attackRange is attacked at once, with no chase in between; from CHASE the
// radar can only choose prey to chase.
void EnemyFSM::UpdateRadar() {
    if (IsPaused() || (states != ENEMY_STATE::IDLE && states != ENEMY_STATE::CHASE)) return;
    if (states == ENEMY_STATE::IDLE) {
        if (enemyAI->autoTargetOnStart && !TeamController::SharedInstance->attackableAllies.IsEmpty())
            return PickAnyAlly();
        if (const Ref<SceneObject> ally = enemyAI->FindClosestHero(0, InUnits(enemyAI->attackRange)))
            return GoFor(ally, ENEMY_STATE::ATTACK);
    }
    if (const Ref<SceneObject> ally = enemyAI->FindClosestHero(0, InUnits(enemyAI->chaseRange)))
        GoFor(ally, ENEMY_STATE::CHASE);
}

void EnemyFSM::PickAnyAlly() {
    const RefList<SceneObject>& allies = TeamController::SharedInstance->attackableAllies;
    // Needs a list that is not empty, which UpdateRadar has checked. If the pick is out of reach
    // nothing changes, and a later radar tick draws again.
    const Ref<SceneObject> ally = allies[Random::Int(0, allies.Count())];
    if (!EnemyAI::IsOutOfReach(ally)) GoFor(ally, ENEMY_STATE::CHASE);
}

bool EnemyFSM::HasPreyWithin(float distance) const {
    return IsTargetWithin(distance) && !EnemyAI::IsOutOfReach(TargetObject());
}

Routine EnemyFSM::RoutineOf(ENEMY_STATE state) {
    switch (state) {
        case ENEMY_STATE::IDLE: return Idle();
        case ENEMY_STATE::CHASE: return Chase();
        case ENEMY_STATE::ATTACK: return Attack();
        default: return StandStill(state);
    }
}

Routine EnemyFSM::Idle() {
    for (float clock = 0; states == ENEMY_STATE::IDLE; co_await NextFrame())
        if (!IsPaused()) TickRadar(clock);
}

Routine EnemyFSM::Chase() {
    StartFollowing();
    footsteps.Play(enemyAI->enemyData->runSound, object->Position());
    for (float clock = 0; states == ENEMY_STATE::CHASE; co_await NextFrame()) {
        if (IsPaused()) continue;
        enemyAI->StopSliding();
        if (TargetType() != TARGET_TYPE::ENEMY && TargetType() != TARGET_TYPE::NO_TARGET) {
            // While the target is of another type, it goes on looking for prey on its way.
            TickRadar(clock);
        } else if (HasPreyWithin(InUnits(enemyAI->attackRange))) {
            // Attack range is tested before chase range. With 50 and 200 pixels, prey at 30 is
            // attacked, at 120 followed and at 250 dropped.
            pathFinder->ClearPath();
            Become(ENEMY_STATE::ATTACK);
        } else if (!HasPreyWithin(InUnits(enemyAI->chaseRange))) {
            pathFinder->ClearPath();
            DropTarget();
        }
    }
    footsteps.Stop();
}

Routine EnemyFSM::Attack() {
    // Keeps prey at the edge from being dropped and picked up again: a range of 2 units holds its
    // target up to 2.5. DoDamage allows no slack, so a strike beyond 2 still lets it go.
    constexpr float slack = 0.5f;
    pathFinder->ClearPath();
    co_await WhilePaused();
    enemyAI->StartRepeatedAttack();
    for (; states == ENEMY_STATE::ATTACK; co_await NextFrame())
        if (!IsPaused() && !HasPreyWithin(InUnits(enemyAI->attackRange) + slack)) DropTarget();
    enemyAI->StopRepeatedAttack();
}

Routine EnemyFSM::StandStill(ENEMY_STATE state) {
    ShowStanding(*enemyAI->animator);
    co_await StandStillWhile(state);
}

void EnemyPathFinderBehaviour::InitEntityParameters() {
    animator = enemyAI->animator;
    speed = enemyAI->enemyData->speed;
}

void EnemyPathFinderBehaviour::SetEntityDirectionX(float direction) { enemyAI->SetBodyDirection(direction); }

void EnemyPathFinderBehaviour::SetEntityDirectionY(float direction) { animator->SetNumber("SpeedY", direction); }

void EnemyPathFinderBehaviour::ClearTarget() {
    PathFinderBehaviour::ClearTarget();
    // Without this, SpeedY would keep the value of the last step.
    ShowStanding(*enemyAI->animator);
}

}  // namespace GVLEngine::Entity::Enemy::Deprecated
