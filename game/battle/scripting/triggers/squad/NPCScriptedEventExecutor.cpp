/*
 * Takes one survivor through the steps of its route and on to the escort's goal. DoNextWayPoint
 * gives the order for the current step, and the CheckWayPointCompletion routine looks every few
 * seconds whether it is done, moves the index on and asks for the next. Past the last step, the
 * survivor heads for a point near the centre until the trigger has registered it. The two kinds of
 * survivor, with an NPCAI or an NPCAIBehaviour, differ only in how MoveTo, GoToDoor and HasArrived
 * reach them.
 */
#include "game/battle/scripting/triggers/squad/NPCScriptedEventExecutor.h"

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/data/Fields.h"
#include "engine/paths/PathAgent.h"
#include "game/battle/objects/workplaces/DoorBehaviour.h"
#include "game/battle/scripting/triggers/squad/NPCEscortMissionTrigger.h"
#include "game/battle/units/survivors/NPCAI.h"
#include "game/battle/units/survivors/NPCAIBehaviour.h"
#include "game/battle/units/survivors/NPCFSM.h"
#include "game/battle/units/survivors/NPCPathFinderBehaviour.h"

namespace GVLEngine::PlayState::Events {

using Entity::NPC::NPC_WAYPOINT_ACTION;
using Entity::NPC::NPCScriptedWayPoint;
using Entity::Tools::Target;
using Entity::Tools::TARGET_TYPE;

FIELDS(NPCScriptedEvent, npcRef, wayPoints, index)
FIELDS(NPCScriptedEventExecutor)

static constexpr double examinationInterval = 3;

void NPCScriptedEventExecutor::OnFirstFrame() {
    npcAI = Get<NPCAI>();
    npcAIBehaviour = Get<Entity::NPC::NPCAIBehaviour>();
}

// The index lives in the event and isn't reset here, so starting the same event again goes on from
// the step it had reached.
void NPCScriptedEventExecutor::StartScriptedEvent(Shared<NPCScriptedEvent> event, Vector3 centre,
                                                  Ref<NPCEscortMissionTrigger> starter) {
    StopAllRoutines();  // those of an earlier route would take this one's steps a second time
    scriptedEvent = event;
    targetPositionCenter = centre;
    trigger = starter;
    // Gives the first order right away; the routine takes its first look only after one interval.
    DoNextWayPoint();
    StartRoutine(CheckWayPointCompletion());
}

// Null means that the route is finished: with three steps, index 3 is past the end. A route
// without steps is finished from the start. A negative index turns into a huge one in the cast and
// gives null too.
NPCScriptedWayPoint* NPCScriptedEventExecutor::CurrentStep() const {
    const auto index = static_cast<std::size_t>(scriptedEvent->index);
    return index < scriptedEvent->wayPoints.size() ? &scriptedEvent->wayPoints[index] : nullptr;
}

void NPCScriptedEventExecutor::DoNextWayPoint() {
    Log::Message("Do Next WayPoint");
    Log::Message("WayPoint != null");
    if (!scriptedEvent->wayPoints.empty()) Log::Message("WayPoints count > 0");
    const NPCScriptedWayPoint* step = CurrentStep();
    if (!step) return GoToTheEndPoint();
    Log::Message("Lets do the action");
    // No order is given for a step without a target; IsReached counts it as done, so the routine
    // moves on at its next look.
    if (!step->targetObject) return;
    switch (step->action) {
        case NPC_WAYPOINT_ACTION::WAIT:
            Log::Message("Scripted Event: WAIT");
            if (!npcAI && npcAIBehaviour) Log::Message("npcAIBehaviour != null");
            return MoveTo(step->targetObject->Position());
        case NPC_WAYPOINT_ACTION::TRIGGER_COMPLETE:
            Log::Message("Scripted Event: TRIGGER COMPLETE");
            return MoveTo(step->targetObject->Position());
        case NPC_WAYPOINT_ACTION::OPEN_DOOR:
            Log::Message("Scripted Event: OPEN DOOR");
            return GoToDoor(step->targetObject);
        case NPC_WAYPOINT_ACTION::GO_NEXT: return MoveTo(step->targetObject->Position());
    }
}

void NPCScriptedEventExecutor::GoToTheEndPoint() {
    // A whole-number offset on each axis, so survivors sent to one goal need not all aim for the
    // same point.
    const auto offset = [] { return static_cast<float>(Random::Int(-1, 1)); };
    const float x = offset(), y = offset();
    MoveTo(targetPositionCenter + Vector3(x, y));
}

// ---- the survivor

static Shared<Target> MakeTarget(TARGET_TYPE type, Vector3 position, Ref<SceneObject> entity) {
    const Shared<Target> target = New<Target>();
    target->targetType = type;
    target->targetEntity = entity;
    // Aims for the closest node that can be walked on, as the position itself may be blocked, by a
    // door for example. Without a path graph, the node stays unset.
    if (const Ref<PathGraph> graph = PathGraph::SharedInstance)
        target->targetNode = graph->Nearest(position, {.walkableOnly = true});
    return target;
}

void NPCScriptedEventExecutor::MoveTo(Vector3 position) {
    if (npcAI) {
        // The target is set before the state changes, so the move begins with the new one.
        npcAI->npcPathFinderBehaviour->SetTarget(MakeTarget(TARGET_TYPE::POSITION, position, nullptr));
        npcAI->npcFSM->Become(NPC_STATE::MOVE);
    } else if (npcAIBehaviour) {
        npcAIBehaviour->MoveToPosition(position);
    }
}

void NPCScriptedEventExecutor::GoToDoor(Ref<SceneObject> door) {
    const Shared<Target> target = MakeTarget(TARGET_TYPE::DOOR, door->Position(), door);
    if (npcAI) {
        npcAI->npcPathFinderBehaviour->SetTarget(target);
        npcAI->npcFSM->Become(NPC_STATE::MOVE_TO_USE_OBJECT);
    } else if (npcAIBehaviour) {
        npcAIBehaviour->MoveToTarget(target);
    }
}

// False if the survivor has neither component, or if its path component is missing.
bool NPCScriptedEventExecutor::HasArrived() const {
    if (npcAI) return npcAI->npcPathFinderBehaviour->reachedEndOfPath;
    return npcAIBehaviour && npcAIBehaviour->GetAIPath() && npcAIBehaviour->GetAIPath()->ReachedEnd();
}

// ---- the route

bool NPCScriptedEventExecutor::IsAwaited() const { return trigger && !trigger->npcsStepin.Contains(object); }

// A door step is done when the door is open, not when the survivor gets there. A target that is
// gone, or that has no DoorBehaviour, counts as done, so it can't stop the route.
bool NPCScriptedEventExecutor::IsReached(const NPCScriptedWayPoint& step) const {
    if (!step.targetObject) return true;
    if (step.action != NPC_WAYPOINT_ACTION::OPEN_DOOR) return HasArrived();
    const Ref<DoorBehaviour> door = step.targetObject->Get<DoorBehaviour>();
    return !door || door->doorStatus == DoorStatus::OPENED;
}

Routine NPCScriptedEventExecutor::CheckWayPointCompletion() {
    for (;;) {
        co_await Seconds(examinationInterval);
        const NPCScriptedWayPoint* step = CurrentStep();
        if (!step) {
            // Ends the routine once the survivor has come in, or once the trigger is gone.
            if (!IsAwaited()) co_return;
            if (HasArrived()) GoToTheEndPoint();  // it got no further than a door, which may be open by now
            continue;
        }
        if (!IsReached(*step)) continue;
        if (step->action == NPC_WAYPOINT_ACTION::WAIT) {
            Log::Message("Várakozik");
            // Starts only when a look has found the survivor there. With a waitTime of 5, it
            // leaves about 5 to 8 seconds after arriving.
            co_await Seconds(step->waitTime);
        }
        // Looked up again, as the pointer above was taken before the wait.
        CurrentStep()->isComplete = true;
        if (CurrentStep()->action == NPC_WAYPOINT_ACTION::TRIGGER_COMPLETE) {
            if (trigger) trigger->Complete();
            continue;  // it stays here
        }
        // Must come before the call below, which reads the index to pick its order.
        ++scriptedEvent->index;
        DoNextWayPoint();
    }
}

}  // namespace GVLEngine::PlayState::Events
