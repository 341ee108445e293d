#pragma once
#include "engine/physics/Collider.h"
#include "game/battle/Common.h"

namespace engine {
class PathGraph;
}

namespace GVLEngine {

// On the camera: keeps what it shows inside a frame. It counts with the zoom of its first frame, so a wider one sees
// beyond the frame. Another shape of the window moves the bounds, and the camera as near as they then allow to where it
// was sent.
class CameraEdge : public Component {
public:
    static constexpr int order = 900;  // after whatever moves the camera, before the canvases follow it
    static Ref<CameraEdge> SharedInstance;

    Ref<engine::BoxCollider> scrollFrame;
    Ref<engine::PathGraph> ground;  // without a frame: its area, and a margin that lets its edges come free of the HUD

    float camVertExtent = 0, camHorzExtent = 0;
    float leftBound = 0, rightBound = 0, bottomBound = 0, topBound = 0;  // of the camera's own place

    void OnWake() override;
    void OnFirstFrame() override;
    void OnLateFrame() override;

    void RefreshArea(Ref<engine::BoxCollider> frame);
    DESCRIBED

private:
    void KeepInside(engine::Rect area);
    void FollowWindow();

    bool hasBounds = false;
    Vector2 wanted, kept;  // where the camera was sent, and where the bounds have left it
};

}  // namespace GVLEngine
