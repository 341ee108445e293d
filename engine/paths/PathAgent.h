#pragma once
#include "engine/core/SceneObject.h"
#include "engine/paths/Path.h"

namespace engine {

// Walks its object over the path graph: to a scene object that may move, or along a given path. It ends less than 0.1
// from its goal, or on the reachable node nearest to it. Whatever else moves the object, it goes on from there.
class PathAgent : public Component {
public:
    float maxSpeed = 1;
    bool mayMove = true;     // off: no steps, but it still wants to go
    bool isStopped = false;  // on: it wants nothing
    bool plansAnew = true;   // by itself, when its target moves or the ground changes

    Ref<SceneObject> Target() const { return target; }
    // None, or its own object: drops the path and stands still.
    void SetTarget(Ref<SceneObject> newTarget);
    void SetPath(const Path& path);   // instead of a target
    void Teleport(Vector2 position);  // drops the path, not the target

    // Direction times maximum speed, without ramp. Exactly 0 when stopped, without path or arrived; not while planning
    // anew, at time scale 0 or without leave to move.
    Vector2 DesiredVelocity() const { return isStopped ? Vector2{} : direction * maxSpeed; }
    // Its next step plans a way; until then the velocity says nothing about its target.
    bool IsAboutToPlan() const { return mustPlan; }
    // Has arrived; stays so until there is a new way to go.
    bool ReachedEnd() const { return reachedEnd; }

    void OnEnable() override;
    void OnDisable() override;
    void Step();  // once a frame

private:
    void DropPath();
    std::int64_t Turn() const;
    bool IsPlanDue() const;
    void Plan();
    void SkipCorners();
    void Walk(float distance);
    void FollowTarget();
    void Face();
    bool IsOnLastLeg() const { return next + 1 == corners.size(); }
    bool IsClear(Vector2 from, Vector2 to) const;
    unsigned OpenTags() const;

    Ref<SceneObject> target;
    bool followsTarget = false, mustPlan = false, reachedEnd = false;
    std::vector<Vector2> corners;
    std::size_t next = 0;  // the corner it walks to
    Vector2 direction;     // 0 or of length 1
    Vector2 goal;          // where the target was when the path was planned
    Vector2 position;      // where its last step ended
    float turnShare = 0;   // of the time between two plans
    std::int64_t plannedInTurn = 0;
    unsigned plannedTags = 0, groundVersion = 0;  // the ground that it planned on

    DESCRIBED
};

}  // namespace engine
