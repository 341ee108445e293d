#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

// A marker at the edge of the screen, on the line from the camera to what it stands for.
// `field` is the screen without its borders, in pixels; a point on its edge is off the screen already.
struct EdgeMarker {
    Ref<SceneObject> object;
    std::vector<Ref<SceneObject>> arrows;  // they point up; without any it turns as a whole, and points right
    float posMod = 0;                      // world units by which it keeps inside the frame on the layer "UI"

    // Shown only while the target is there and off the screen.
    void Follow(Ref<SceneObject> target, engine::Rect field) const;
    void PointAt(Vector2 target, engine::Rect field) const;

private:
    Vector2 GetEdgePoint(Vector2 start, Vector2 direction, Vector2 target) const;
};

}  // namespace GVLEngine
