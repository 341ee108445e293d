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
        bool operator==(const Aside&) const = default;
    };
    Aside aside, shown;  // its place, and where it is on its way there
    float unrest = 0;    // seconds for which another place has been better
    int lastFrame = -1;  // in which it was shown

    // Shown only while the target is there and out of sight.
    void Follow(Ref<SceneObject> target, MarkerRoom& room);
    void PointAt(Vector2 target, MarkerRoom& room);
    void Stay(MarkerRoom& room);

private:
    float Radius() const;
    Vector2 FindPlace(Vector2 start, Vector2 direction, Vector2 target, MarkerRoom& room);
    Aside FindRoom(const std::function<bool(Aside)>& isFree) const;  // the line itself, or what is nearest to its place
    Aside Approach(float distance) const;
    Vector2 GetEdgePoint(Vector2 start, Vector2 direction, Vector2 target) const;
};

}  // namespace GVLEngine
