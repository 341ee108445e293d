#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

// Switch the solid colliders of an obstacle off or on. Paths planned in the same frame already know of it.
void OpenGround(Ref<SceneObject> obstacle);
void BlockGround(Ref<SceneObject> obstacle);

}  // namespace GVLEngine
