/*
 * Decides what a helper does, one routine for each working state, each running for as long as
 * `states` keeps its value. The path finder's target is shared with the master's calls: a POSITION
 * target takes the helper out of IDLE, CHASE or ATTACK and into MOVE. From IDLE the radar starts
 * fights or strolls.
 */
#include "game/legacy/units/HelperFSM.h"

#include "engine/core/Random.h"
#include "engine/data/Fields.h"
#include "game/legacy/units/HelperAI.h"
#include "game/legacy/units/HeroAI.h"

namespace GVLEngine::Entity::Deprecated {

ENUM(HELPER_STATE, IDLE, MOVE, CHASE, ATTACK, CINEMATIC_IDLE)
FIELDS(HelperFSM, states)
DERIVED_FIELDS(HelperPathFinderBehaviour, PathFinderBehaviour, helperFSM, helperAI)

static Vector2 Around(Vector2 point) {
    // Each axis gets its own whole-number shift: (10, 4) with draws of -3 and 2 becomes (7, 6).
    return point + Vector2{static_cast<float>(Random::Int(-5, 5)), static_cast<float>(Random::Int(-5, 5))};
}

void HelperFSM::OnFirstFrame() {
    helperAI = Get<HelperAI>();
    Start();
}

void HelperFSM::UpdateRadar() {
    // Busy states keep their goal; a helper on the move passes enemies by until it stands again.
    if (IsPaused() || states != HELPER_STATE::IDLE) return;
    // The shorter reach is asked first. With ranges of 100 and 400 pixels, an enemy at 80 is
    // attacked straight away and one at 250 is chased.
    if (const Ref<SceneObject> enemy = helperAI->FindClosestEnemy(0, InUnits(helperAI->attackRange)))
        return GoFor(enemy, HELPER_STATE::ATTACK);
    if (const Ref<SceneObject> enemy = helperAI->FindClosestEnemy(0, InUnits(helperAI->chaseRange)))
        return GoFor(enemy, HELPER_STATE::CHASE);
    if (!helperAI->masterAI) return;
    WalkTo(Around(helperAI->masterAI->object->Position()));
    states = HELPER_STATE::MOVE;
}

void HelperFSM::CalledByMaster() {
    // No state is set for the walk here: the running routine turns to MOVE when it sees the new
    // POSITION target.
    DropTarget();
    if (!helperAI->masterAI) return;
    const Target& goal = *helperAI->masterAI->Get<PathFinderBehaviour>()->target;
    if (goal.targetNode) WalkTo(Around(goal.targetNode.position));
    else WalkTo(goal.targetEntity ? Around(goal.targetEntity->Position()) : Vector2());
}

void HelperFSM::WalkTo(Vector2 point) {
    // The random shift may land on blocked ground, so the point is moved to the nearest walkable
    // node.
    const PathNode node = PathGraph::SharedInstance->Nearest(point, {.walkableOnly = true});
    pathFinder->SetTarget(New<Target>(Target{.targetType = TARGET_TYPE::POSITION, .targetNode = node}));
}

Routine HelperFSM::RoutineOf(HELPER_STATE state) {
    switch (state) {
        case HELPER_STATE::IDLE: return Idle();
        case HELPER_STATE::MOVE: return Move();
        case HELPER_STATE::CHASE: return Chase();
        case HELPER_STATE::ATTACK: return Attack();
        default: return StandStillWhile(state);
    }
}

Routine HelperFSM::Idle() {
    for (float clock = 0; states == HELPER_STATE::IDLE; co_await NextFrame()) {
        if (IsPaused()) continue;
        // A radar look later in this frame does nothing, for the state is no longer IDLE.
        if (TargetType() == TARGET_TYPE::POSITION) states = HELPER_STATE::MOVE;
        TickRadar(clock);
    }
}

Routine HelperFSM::Move() {
    for (; states == HELPER_STATE::MOVE; co_await NextFrame())
        if (!IsPaused() && pathFinder->reachedEndOfPath) DropTarget();
}

Routine HelperFSM::Chase() {
    StartFollowing();
    for (; states == HELPER_STATE::CHASE; co_await NextFrame()) {
        if (IsPaused()) continue;
        if (TargetType() == TARGET_TYPE::POSITION) {
            Become(HELPER_STATE::MOVE);
        } else if (!TargetObject()) {
            // A vanished target is dealt with before any distance to it is measured.
            DropTarget();
        } else if (IsTargetWithin(InUnits(helperAI->attackRange))) {
            pathFinder->ClearPath();
            Become(HELPER_STATE::ATTACK);
        }
    }
}

Routine HelperFSM::Attack() {
    // The radar can enter this state without a chase, so the path is cleared here as well.
    pathFinder->ClearPath();
    helperAI->StartRepeatedAttack();
    for (; states == HELPER_STATE::ATTACK; co_await NextFrame()) {
        if (IsPaused()) continue;
        if (TargetType() == TARGET_TYPE::POSITION) states = HELPER_STATE::MOVE;
        else if (!IsTargetWithin(InUnits(helperAI->attackRange))) DropTarget();
    }
    // The strikes run in a routine of their own, which would go on after this one ends.
    helperAI->StopRepeatedAttack();
}

void HelperPathFinderBehaviour::InitEntityParameters() {
    animator = helperAI->animator;
    speed = helperAI->speed;
}

void HelperPathFinderBehaviour::SetEntityDirectionX(float direction) { helperAI->SetBodyDirection(direction); }

}  // namespace GVLEngine::Entity::Deprecated
