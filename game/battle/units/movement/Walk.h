#pragma once
#include "engine/paths/Path.h"
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Tools {

// What units do with their path agent. An absent one is skipped.

void Stand(Ref<PathAgent> agent);  // without a destination; it may get a new one at once
void Halt(Ref<PathAgent> agent);   // and stays until it is resumed
void GoTo(Ref<PathAgent> agent, Ref<SceneObject> destination);
void FollowPath(Ref<PathAgent> agent, const Path& path);
void Resume(Ref<PathAgent> agent);
void Resume(Ref<PathAgent> agent, bool plansAnew);
bool HasDestination(Ref<PathAgent> agent);
bool IsAboutToPlan(Ref<PathAgent> agent);
Vector2 DesiredVelocity(Ref<PathAgent> agent);

}  // namespace GVLEngine::Entity::Tools
