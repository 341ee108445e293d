#pragma once
#include "engine/core/SceneObject.h"
#include "engine/core/Time.h"
#include "game/battle/objects/common/PausableObject.h"
#include "game/battle/units/movement/PathFinderBehaviour.h"

namespace GVLEngine::Entity::Deprecated {

// Drives an old unit: runs the routine of the current state to its end, and then that of the next. A routine lasts
// while `states` is its own, which anybody may change; orders come as the target of the unit's path follower.
template <class State>
class RoutineMachine : public Component {
public:
    State states{}, savedState{};
    Ref<PausableObject> pausableObject;
    Ref<PathFinderBehaviour> pathFinder;

    void SaveState() { savedState = states; }
    void ContinueFromSavedState() { states = savedState; }
    void FollowTargetEnemy() { pathFinder->FollowTargetEntity(); }
    virtual void UpdateRadar() = 0;

protected:
    virtual Routine RoutineOf(State state) = 0;

    void Start() {
        pausableObject = Get<PausableObject>();
        pathFinder = Get<PathFinderBehaviour>();
        if (!pathFinder->target) pathFinder->ClearTarget();
        StartRoutine(Drive());
    }

    bool IsPaused() const { return pausableObject && pausableObject->isPaused; }
    Routine WhilePaused() {
        while (IsPaused()) co_await NextFrame();
    }
    Routine While(State state) {
        while (states == state) co_await NextFrame();
    }
    Routine StandStillWhile(State state) {
        pathFinder->isPaused = true;
        co_await While(state);
        pathFinder->isPaused = false;
    }
    // For each pass of a routine that looks around once in a real second.
    void TickRadar(float& clock) {
        if (clock >= 1) {
            UpdateRadar();
            clock = 0;
        }
        clock += Time::UnscaledFrame();
    }

    // ---- the target
    TARGET_TYPE TargetType() const { return pathFinder->target->targetType; }
    Ref<SceneObject> TargetObject() const { return pathFinder->target->targetEntity; }
    bool IsTargetWithin(float distance) const {
        return TargetObject() && Distance(Vector2(TargetObject()->Position()), Vector2(object->Position())) <= distance;
    }
    void GoFor(Ref<SceneObject> enemy, State state) {
        pathFinder->SetTarget(New<Target>(Target{.targetType = TARGET_TYPE::ENEMY, .targetEntity = enemy}));
        states = state;
    }
    void StartFollowing() { following = StartRoutine(Following()); }  // until the state changes
    void StopFollowing() { following.Stop(); }
    void Become(State state) {
        StopFollowing();
        states = state;
    }
    void DropTarget() {
        pathFinder->ClearTarget();
        Become(State::IDLE);
    }

private:
    // The frame between two routines lets the path of a new order arrive, so that the end of the last one is not taken
    // for its end.
    Routine Drive() {
        for (;;) {
            co_await RoutineOf(states);
            StopFollowing();
            co_await NextFrame();
        }
    }
    Routine Following() {
        for (;;) {
            FollowTargetEnemy();
            co_await Seconds(1);
        }
    }

    engine::RoutineHandle following;
};

}  // namespace GVLEngine::Entity::Deprecated
