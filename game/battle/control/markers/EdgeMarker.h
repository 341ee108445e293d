#pragma once
#include "game/battle/control/markers/MarkerRoom.h"

namespace GVLEngine {

// A marker at the edge of the screen, on the line from the camera to what it stands for, or as near to it as is free.
struct EdgeMarker {
    Ref<SceneObject> object;
    std::vector<Ref<SceneObject>> arrows;  // they point up; without any it turns as a whole, and points right
    float posMod = 0;                      // world units by which it keeps inside the frame on the layer "UI"
    struct Aside {
        float row = 0, turn = 0;  // rows further in, and degrees round from the line
    } aside;  // kept while it is free and the line itself is not, so that the marker does not hop about

    // Shown only while the target is there and out of sight.
    void Follow(Ref<SceneObject> target, MarkerRoom& room);
    void PointAt(Vector2 target, MarkerRoom& room);
    void Stay(MarkerRoom& room) const;

private:
    float Radius() const;
    Vector2 FreePlace(Vector2 start, Vector2 direction, Vector2 target, MarkerRoom& room);
    Vector2 GetEdgePoint(Vector2 start, Vector2 direction, Vector2 target) const;
};

}  // namespace GVLEngine
