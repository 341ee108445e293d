#pragma once
#include "game/battle/units/targets/Target.h"

namespace GVLEngine::Entity::NPC {
struct NPCScriptedWayPoint;
}

namespace GVLEngine::Entity::Tools {

// Walks a path corner by corner by itself, and tells the unit's animation how.
class PathFinderBehaviour : public Component {
public:
    Shared<Target> target;
    Ref<SceneObject> targetSprite;  // template of the mark at the destination
    Ref<PathRequester> seeker;
    float nextWaypointDistance = 0.5f;  // a corner this near counts as passed
    bool reachedEndOfPath = false;
    std::optional<Path> path;
    int currentWaypoint = 0, lastWaypoint = 0;  // the corner it walks to; how many there are
    Ref<AnimationMachine> animator;
    float speed = 0;
    float moveAngle = 0;  // from the x axis, 0 to 180
    bool isPaused = false;

    void OnFirstFrame() override;
    void OnFrame() override;

    virtual void InitEntityParameters() {}
    virtual void SetFSMToIDLE() {}
    virtual void UpdatePath();
    virtual void SetEntityDirectionX(float) {}
    virtual void SetEntityDirectionY(float) {}
    virtual void ClearTarget();

    void SetTarget(Shared<Target> newTarget);
    void SetTarget(Shared<Target> newTarget, const NPC::NPCScriptedWayPoint&) { SetTarget(newTarget); }
    void SetTargetForShoot(Shared<Target> newTarget) { target = newTarget; }
    void FollowTargetEntity();
    void OnPathCompleteWithMarker(const Path& newPath);
    void OnPathCompleteWithoutMarker(const Path& newPath);
    void ShowTargetMarker();
    void ClearPath();
    Shared<Target> GetTarget() const { return target; }
    const std::optional<Path>& GetPath() const { return path; }
    DESCRIBED

private:
    void RequestPath(Vector3 to, void (PathFinderBehaviour::*onComplete)(const Path&));
    void Take(const Path& newPath);
};

}  // namespace GVLEngine::Entity::Tools
