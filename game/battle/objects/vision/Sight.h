#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

// Whether the player sees an object. These measure distances; the fog's grid is only for the picture.

// How far beyond a hero's range things still show.
inline constexpr float unitSightMargin = 1.5f;  // zombies and waiting allies
inline constexpr float objectSightMargin = 2;   // crates, collectibles, things to repair or destroy

bool SeenBySquad(Ref<SceneObject> object, float margin);
bool SeenByStaticVision(Ref<SceneObject> object);  // by a revealing one

}  // namespace GVLEngine
