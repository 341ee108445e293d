/*
 * Steers a path agent for the unit code, and tolerates that there is none. Having a target and
 * being stopped are separate things: Stand only drops the target, while Halt also sets isStopped.
 * GoTo and FollowPath leave isStopped alone, so after Halt a Resume is needed too.
 */
#include "game/battle/units/movement/Walk.h"

#include "engine/paths/PathAgent.h"

namespace GVLEngine::Entity::Tools {

void Stand(Ref<PathAgent> agent) {
    if (agent) agent->SetTarget(nullptr);
}

void Halt(Ref<PathAgent> agent) {
    if (!agent) return;
    agent->SetTarget(nullptr);
    agent->isStopped = true;
}

void GoTo(Ref<PathAgent> agent, Ref<SceneObject> destination) {
    if (agent) agent->SetTarget(destination);
}

void FollowPath(Ref<PathAgent> agent, const Path& path) {
    if (agent) agent->SetPath(path);
}

void Resume(Ref<PathAgent> agent) {
    if (agent) agent->isStopped = false;
}

void Resume(Ref<PathAgent> agent, bool plansAnew) {
    if (!agent) return;
    agent->isStopped = false;
    agent->plansAnew = plansAnew;
}

bool HasDestination(Ref<PathAgent> agent) { return agent && agent->Target(); }

bool IsAboutToPlan(Ref<PathAgent> agent) { return agent && agent->IsAboutToPlan(); }

// Without an agent the velocity is zero, which callers read as standing still.
Vector2 DesiredVelocity(Ref<PathAgent> agent) { return agent ? agent->DesiredVelocity() : Vector2(); }

}  // namespace GVLEngine::Entity::Tools
