/*
 * Drives a survivor through coroutines chosen by its state. Run awaits the routine that fits the
 * state; the routine loops frame by frame until the state changes, then returns so that Run can
 * pick the next. Idle reads the path finder's target to begin a walk and looks for zombies about
 * once a second. The two walking routines wait for the end of the path and go back to idle through
 * Arrive.
 */
#include "game/battle/units/survivors/NPCFSM.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/objects/common/PausableObject.h"
#include "game/battle/objects/workplaces/DoorBehaviour.h"
#include "game/battle/units/survivors/NPCAI.h"
#include "game/battle/units/survivors/NPCPathFinderBehaviour.h"

namespace GVLEngine {

using Entity::Tools::Target;
using Entity::Tools::TARGET_TYPE;

ENUM(NPC_STATE, IDLE, MOVE, MOVE_TO_USE_OBJECT, CHASE, ATTACK, CINEMATIC_IDLE)
FIELDS(NPCFSM, states, pausableObject)

static constexpr float doorReach = 4.5f;

void NPCFSM::OnFirstFrame() {
    npcAI = Get<NPCAI>();
    npcPathFinderBehaviour = Get<NPCPathFinderBehaviour>();
    // The routines use both components without a test, so nothing starts unless both are there.
    if (npcAI && npcPathFinderBehaviour) StartRoutine(Run());
}

bool NPCFSM::IsPaused() const { return pausableObject && pausableObject->isPaused; }

// During a cinematic the new state goes into savedState, so that a path that fails meanwhile does
// not end the pose. ContinueFromSavedState brings it into force.
void NPCFSM::Become(NPC_STATE state) { (states == NPC_STATE::CINEMATIC_IDLE ? savedState : states) = state; }

void NPCFSM::FollowTargetEnemy() { npcPathFinderBehaviour->FollowTargetEntity(); }

Routine NPCFSM::Run() {
    for (;;) {
        switch (states) {
            case NPC_STATE::IDLE: co_await Idle(); break;
            case NPC_STATE::MOVE: co_await Move(); break;
            case NPC_STATE::MOVE_TO_USE_OBJECT: co_await MoveToUseObject(); break;
            case NPC_STATE::CINEMATIC_IDLE: co_await CinematicIdle(); break;
            case NPC_STATE::CHASE:
            // These have no routine. Waiting a frame keeps the endless loop from running on
            // without giving control back.
            case NPC_STATE::ATTACK: co_await NextFrame(); break;
        }
    }
}

Routine NPCFSM::Idle() {
    for (float elapsed = 0; states == NPC_STATE::IDLE; co_await NextFrame()) {
        // The wait stands in the loop header, so this still lets a frame pass; only the timer
        // stands still.
        if (IsPaused()) continue;
        const Shared<Target> target = npcPathFinderBehaviour->GetTarget();
        if (target && target->targetType == TARGET_TYPE::POSITION) states = NPC_STATE::MOVE;
        if (target && target->targetType == TARGET_TYPE::DOOR) states = NPC_STATE::MOVE_TO_USE_OBJECT;
        // The state may have changed just above. UpdateRadar tests for IDLE itself, so a zombie
        // does not replace a fresh order.
        if (elapsed >= 1) {
            UpdateRadar();
            elapsed = 0;
        }
        elapsed += Time::UnscaledFrame();
    }
}

void NPCFSM::UpdateRadar() {
    if (IsPaused() || states != NPC_STATE::IDLE) return;
    // The ranges are in pixels and the search wants world units. If pixelsPerUnit were 100, ranges
    // of 100 and 300 would give a reach of 3.
    const float reach = static_cast<float>(std::max(npcAI->attackRange, npcAI->chaseRange)) / pixelsPerUnit;
    const Ref<SceneObject> zombie = npcAI->FindClosestEnemy(0, reach);
    if (!zombie) return;
    const Shared<Target> target = New<Target>();
    target->targetType = TARGET_TYPE::ENEMY;
    target->targetEntity = zombie;
    // The state stays IDLE during this chase. The path finder walks by itself, and the next scan
    // asks for a new path to the zombie that is nearest then.
    npcPathFinderBehaviour->SetTarget(target);
}

// A new way is there after a frame; until then the end that is reached is that of the last one.

Routine NPCFSM::Move() {
    co_await NextFrame();
    for (; states == NPC_STATE::MOVE; co_await NextFrame())
        if (!IsPaused() && npcPathFinderBehaviour->reachedEndOfPath) Arrive();
}

Routine NPCFSM::MoveToUseObject() {
    const Shared<Target> order = npcPathFinderBehaviour->GetTarget();
    const Ref<SceneObject> door = order ? order->targetEntity : nullptr;
    co_await NextFrame();
    for (; states == NPC_STATE::MOVE_TO_USE_OBJECT; co_await NextFrame()) {
        if (IsPaused() || !IsAt(door)) continue;
        // A target without a DoorBehaviour opens nothing, but the order still ends.
        if (const Ref<DoorBehaviour> behaviour = door->Get<DoorBehaviour>()) behaviour->Open();
        Arrive();
    }
}

// The end of the path alone is not enough, since it may lie away from the door or the target may
// have changed. The same door must still be the target and be at most doorReach away, with z left
// out. A null door is not reached.
bool NPCFSM::IsAt(Ref<SceneObject> door) const {
    const Shared<Target> target = npcPathFinderBehaviour->GetTarget();
    return door && target && target->targetType == TARGET_TYPE::DOOR && target->targetEntity == door &&
           npcPathFinderBehaviour->reachedEndOfPath &&
           Distance(Vector2(door->Position()), Vector2(object->Position())) <= doorReach;
}

void NPCFSM::Arrive() {
    // The target must be cleared, or Idle would find the same POSITION or DOOR and start the walk
    // over.
    npcPathFinderBehaviour->ClearTarget();
    states = NPC_STATE::IDLE;
}

Routine NPCFSM::CinematicIdle() {
    // The path finder moves on its own in each frame, so it has to be paused for the pose. Its
    // path is kept, and the walk can go on once the state changes.
    npcPathFinderBehaviour->isPaused = true;
    if (npcAI->animator) {
        npcAI->animator->SetNumber("SpeedY", 0);
        npcAI->animator->SetTrigger("Idle");
    }
    while (states == NPC_STATE::CINEMATIC_IDLE) co_await NextFrame();
    npcPathFinderBehaviour->isPaused = false;
}

}  // namespace GVLEngine
