#pragma once
#include "engine/core/Vector.h"

namespace engine {

// How the interface sees the screen: through the main camera, or, in a scene without one, at a fixed view of the
// world's middle.
struct ScreenView {
    static Vector2 ScreenSize();  // in pixels
    static float WorldHeight();   // that the screen shows
    static Vector2 Centre();      // of the view, in the world
    static Vector2 ToWorld(Vector2 screenPoint);
    static Vector2 FromWorld(Vector2 worldPoint);
};

}  // namespace engine
