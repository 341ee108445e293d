/*
 * Turns a target into a requested path and moves the object along it, frame by frame. SetTarget
 * and FollowTargetEntity ask the seeker for a path; the answer comes back through a callback to
 * Take, which stores it and resets the corner counters. From then on UpdatePath steers from corner
 * to corner and feeds the animator. Derived classes fill in the virtual hooks for parameters,
 * facing and the fall back to idle.
 */
#include "game/battle/units/movement/PathFinderBehaviour.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/paths/PathRequester.h"
#include "game/battle/Effects.h"

namespace GVLEngine::Entity::Tools {

FIELDS(PathFinderBehaviour, targetSprite, nextWaypointDistance)

void PathFinderBehaviour::OnFirstFrame() {
    seeker = Get<PathRequester>();
    InitEntityParameters();
}

void PathFinderBehaviour::OnFrame() {
    // A pause keeps the path and the current corner, so the walk goes on from there afterwards.
    if (!isPaused) UpdatePath();
    else if (animator) animator->SetNumber("Speed", 0);
}

// ---- what it walks to

void PathFinderBehaviour::SetTarget(Shared<Target> newTarget) {
    // The target is stored even where no path is requested for it. The path being walked stays in
    // use until an answer replaces it.
    target = newTarget;
    if (!target) return;
    switch (target->targetType) {
        case TARGET_TYPE::POSITION:
            if (target->targetNode)
                RequestPath(target->targetNode.position, &PathFinderBehaviour::OnPathCompleteWithMarker);
            break;
        case TARGET_TYPE::ENEMY:
            if (target->targetEntity)
                RequestPath(target->targetEntity->Position(), &PathFinderBehaviour::OnPathCompleteWithoutMarker);
            break;
        case TARGET_TYPE::CRATE:
        case TARGET_TYPE::BARRICADE:
        case TARGET_TYPE::SUPPLY:
        case TARGET_TYPE::CLICKABLE_EVENT_OBJECT:
        case TARGET_TYPE::DOOR:
        case TARGET_TYPE::TURRET:
            if (target->targetNode)
                RequestPath(target->targetNode.position, &PathFinderBehaviour::OnPathCompleteWithoutMarker);
            break;
        case TARGET_TYPE::NO_TARGET:
        case TARGET_TYPE::EXPLOSIVE_BARREL:
        case TARGET_TYPE::ELECTRIC_BOGEY: break;
    }
}

void PathFinderBehaviour::RequestPath(Vector3 to, void (PathFinderBehaviour::*onComplete)(const Path&)) {
    if (!seeker) seeker = Get<PathRequester>();
    if (!seeker) return;
    const Ref<PathFinderBehaviour> self = this;
    seeker->Request(object->Position(), to, [self, onComplete](const Path& newPath) {
        // An answer that finds the Ref empty is dropped.
        if (self) (self.Get()->*onComplete)(newPath);
    });
}

// Asks again for a path to where the enemy stands now. An enemy target that has lost its entity is
// emptied; that case and the other kinds of target end in SetFSMToIDLE.
void PathFinderBehaviour::FollowTargetEntity() {
    if (target && target->targetType == TARGET_TYPE::ENEMY) {
        if (target->targetEntity) {
            RequestPath(target->targetEntity->Position(), &PathFinderBehaviour::OnPathCompleteWithoutMarker);
            return;
        }
        ClearTarget();
    }
    SetFSMToIDLE();
}

void PathFinderBehaviour::ClearTarget() {
    // Afterwards readers find a target of kind NO_TARGET, not a null one.
    if (!target) target = New<Target>();
    target->targetType = TARGET_TYPE::NO_TARGET;
    target->targetEntity = nullptr;
    target->targetNode = {};
}

// ---- its path

void PathFinderBehaviour::OnPathCompleteWithMarker(const Path& newPath) {
    if (newPath.failed) Log::Message("Ouch, the path returned an error\nError: " + newPath.errorText);
    Take(newPath);
    if (!newPath.failed) ShowTargetMarker();
}

void PathFinderBehaviour::OnPathCompleteWithoutMarker(const Path& newPath) { Take(newPath); }

void PathFinderBehaviour::Take(const Path& newPath) {
    // A failed or empty answer leaves the old path and its counters untouched. So a stored path
    // has at least one corner, which points.back() and points[currentWaypoint] rely on.
    if (newPath.failed || newPath.points.empty()) {
        SetFSMToIDLE();
        return;
    }
    path = newPath;
    reachedEndOfPath = false;  // it may stand paused, and would count as having arrived
    currentWaypoint = 0;
    lastWaypoint = static_cast<int>(newPath.points.size());
}

void PathFinderBehaviour::ShowTargetMarker() {
    if (!path) return;
    if (const Ref<SceneObject> marker = MakeDynamic(targetSprite, path->points.back())) marker->layer = 0;
}

void PathFinderBehaviour::ClearPath() {
    path.reset();
    // UpdatePath returns early without a path and would leave this flag as it was, so it is set
    // here for those who wait for the end.
    reachedEndOfPath = true;
    if (animator) animator->SetNumber("Speed", 0);
}

void PathFinderBehaviour::UpdatePath() {
    if (!path) return;
    const Vector3 position = object->Position();
    // Several near corners can be passed in one frame, but the last one is kept. With a limit of
    // 0.5 and corners 0.2, 0.4 and 2 away, the walk heads for the third at once.
    const auto distanceTo = [&](int corner) { return Distance(position, Vector3(path->points[corner])); };
    while (distanceTo(currentWaypoint) < nextWaypointDistance && currentWaypoint + 1 < lastWaypoint) ++currentWaypoint;
    const float distance = distanceTo(currentWaypoint);
    // The loop stops below the limit only at the last corner, so a short distance here means the
    // end of the path.
    reachedEndOfPath = distance < nextWaypointDistance;

    // Over the last stretch it slows down instead of stopping.
    const float share = reachedEndOfPath ? std::sqrt(distance / nextWaypointDistance) : 1;
    const Vector3 way = Vector3(path->points[currentWaypoint]) - position;
    // Dividing by the distance leaves the direction, which is then scaled by speed and share. At
    // 0.125 from the last corner, with a limit of 0.5, share is the root of 0.25, so it moves at
    // half speed. Right on the corner the division is left out, as it would divide by 0.
    const Vector2 velocity = distance > 0.00001f ? Vector2(way) / distance * (speed * share) : Vector2();
    object->SetPosition(position + Vector3(velocity * Time::Frame()));

    // The object may still creep towards the corner here, but the animation already stands and the
    // facing stays as it was.
    if (reachedEndOfPath) {
        if (animator) animator->SetNumber("Speed", 0);
        return;
    }
    // The sign is dropped, so 135 and -135 both give 135.
    moveAngle = velocity == Vector2() ? 0 : std::abs(AngleOf(velocity));
    if (animator) {
        animator->SetNumber("MoveAngle", moveAngle);
        animator->SetNumber("Speed", velocity.Length());
    }
    SetEntityDirectionX(velocity.x);
    SetEntityDirectionY(velocity.y);
}

}  // namespace GVLEngine::Entity::Tools
