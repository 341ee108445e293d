/*
 * Walks the object from corner to corner, one Step a frame, and plans again when the target or the
 * ground calls for it. SetTarget only marks a plan as due, and the next Step makes it; SetPath
 * takes over ready corners. `next` is an index into corners and means something only while there
 * are any. `position` is kept between steps, so that a move by something else shows as a
 * difference.
 */
#include "engine/paths/PathAgent.h"

#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/paths/PathGraph.h"
#include "engine/paths/PathRequester.h"
#include "engine/paths/Paths.h"

namespace engine {

FIELDS(PathAgent, maxSpeed, mayMove, isStopped, plansAnew)

namespace {

constexpr float arrival = 0.05f;
constexpr double planInterval = 0.5;

}  // namespace

void PathAgent::OnEnable() { turnShare = Paths::Current().Add(*this); }
void PathAgent::OnDisable() { Paths::Current().Remove(*this); }

// ---- orders

void PathAgent::SetTarget(Ref<SceneObject> newTarget) {
    target = newTarget;
    followsTarget = target && target != object;
    if (!followsTarget) return DropPath();
    mustPlan = true;  // meanwhile it goes on along its old path
    reachedEnd = false;
}

void PathAgent::SetPath(const Path& path) {
    target = nullptr;
    followsTarget = reachedEnd = false;
    DropPath();
    corners = path.points;
    // Tags and position must be set before SkipCorners, which tests its lines of sight with both.
    plannedTags = OpenTags();
    next = 0;
    position = object->Position();
    SkipCorners();
    Face();
}

void PathAgent::Teleport(Vector2 to) {
    object->SetPosition({to, object->Position().z});
    DropPath();
    // After DropPath, which clears the mark.
    mustPlan = followsTarget;
}

void PathAgent::DropPath() {
    corners.clear();
    direction = {};
    mustPlan = false;
}

// ---- the frame

void PathAgent::Step() {
    // followsTarget outlasts the reference, so a target that is gone can be told from none.
    if (followsTarget && !target) SetTarget(nullptr);
    const Vector2 now = object->Position();
    const bool wasMoved = Distance(now, position) > 0.01f;  // by something else
    position = now;
    if (wasMoved) SkipCorners();
    if (IsPlanDue()) Plan();
    if (corners.empty()) return;
    if (mayMove && !isStopped && !reachedEnd) Walk(maxSpeed * Time::Frame());
    if (followsTarget && plansAnew) FollowTarget();
    Face();
}

// Each agent has its own beat of half seconds.
std::int64_t PathAgent::Turn() const {
    // With a share of 0.5 the number rises at 0.25, 0.75 and 1.25 seconds.
    return static_cast<std::int64_t>(std::floor(Time::GameClock() / planInterval + turnShare));
}

bool PathAgent::IsPlanDue() const {
    if (!followsTarget || mustPlan) return mustPlan;
    if (!plansAnew || isStopped || !PathGraph::SharedInstance) return false;
    const bool groundChanged = groundVersion != PathGraph::SharedInstance->GroundVersion(plannedTags);
    // A change that blocks the current leg can't wait; other reasons wait for the agent's turn.
    if (groundChanged && !corners.empty() && !IsClear(position, corners[next])) return true;
    return plannedInTurn != Turn() && (groundChanged || Vector2(target->Position()) != goal);
}

void PathAgent::Plan() {
    plannedInTurn = Turn();
    // Read before DropPath clears the corners. Without a target, a plan is due only when
    // SkipCorners found a given path blocked, so there is a last corner.
    goal = followsTarget ? Vector2(target->Position()) : corners.back();
    DropPath();
    plannedTags = OpenTags();
    if (!PathGraph::SharedInstance) return;
    groundVersion = PathGraph::SharedInstance->GroundVersion(plannedTags);
    corners = PathGraph::SharedInstance->FindPath(position, goal, plannedTags).points;
    // Corner 0 is the place it starts from.
    next = corners.empty() ? 0 : 1;
}

// Wherever it has got to: the furthest corner in sight is next.
void PathAgent::SkipCorners() {
    while (next + 1 < corners.size() && IsClear(position, corners[next + 1])) ++next;
    if (!corners.empty() && !IsClear(position, corners[next])) mustPlan = true;
}

void PathAgent::Walk(float distance) {
    float left = Distance(position, corners[next]);
    // What is left of the step goes on past a corner: with 3 to walk and a corner 1 away, 2 remain
    // for the next leg. The last corner is never passed here, so `next` stays in range.
    while (left <= distance && !IsOnLastLeg()) {
        distance -= left;
        position = corners[next++];
        left = Distance(position, corners[next]);
    }
    position = MoveTowards(position, corners[next], distance);
    object->SetPosition({position, object->Position().z});
}

// With the target in sight the end of the path moves with it. An agent that arrived where its target no longer is plans
// anew at once; for one that can't be reached that waits for its turn.
void PathAgent::FollowTarget() {
    const Vector2 now = target->Position();
    if (now == goal || !IsOnLastLeg()) return;
    // Corner and goal move together, so that IsPlanDue sees no moved target and no new plan is
    // made.
    if (IsClear(position, now)) corners[next] = goal = now;
    else if (Distance(position, corners[next]) <= arrival && Distance(corners[next], goal) < 1) Plan();
}

void PathAgent::Face() {
    direction = {};
    while (next + 1 < corners.size() && Distance(position, corners[next]) < 1e-4f) ++next;
    if (corners.empty()) return;
    reachedEnd = IsOnLastLeg() && Distance(position, corners[next]) <= arrival;
    // A path to a target is kept on arrival, as its last corner may yet move with the target; a
    // given one is done with.
    if (!reachedEnd) direction = (corners[next] - position).Normalized();
    else if (!followsTarget) DropPath();
}

bool PathAgent::IsClear(Vector2 from, Vector2 to) const {
    // Without a graph nothing is clear, so SkipCorners marks a plan and that drops the path.
    return PathGraph::SharedInstance && PathGraph::SharedInstance->IsClear(from, to, plannedTags);
}

unsigned PathAgent::OpenTags() const {
    const Ref<PathRequester> requester = Get<PathRequester>();
    return requester ? requester->OpenTags() : allTags;
}

}  // namespace engine
