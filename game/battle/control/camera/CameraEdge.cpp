/*
 * Holds the camera inside a frame by limiting the position of its middle. The first frame measures
 * the view and sets the bounds from the scroll frame or, failing that, the ground. Every late
 * frame then adapts the bounds to the window's shape, takes note of moves made elsewhere and puts
 * the camera at the nearest allowed place.
 */
#include "game/battle/control/camera/CameraEdge.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/paths/PathGraph.h"
#include "engine/render/Camera.h"

namespace GVLEngine {

FIELDS(CameraEdge, scrollFrame, ground)

Ref<CameraEdge> CameraEdge::SharedInstance;

namespace {

constexpr float groundMargin = 3;

// A frame smaller than the view has its bounds the wrong way round; it is shown in the middle.
float Between(float value, float low, float high) {
    // std::clamp requires low <= high. Bounds of 5 and 3 give 4.
    return low <= high ? std::clamp(value, low, high) : (low + high) / 2;
}

}  // namespace

void CameraEdge::OnWake() { BecomeShared(SharedInstance, this); }

void CameraEdge::OnFirstFrame() {
    const Ref<engine::Camera> camera = engine::Camera::Main();
    camVertExtent = camera->orthographicSize;
    // Half the width of the view: a half height of 5 at an aspect of 1.6 gives 8.
    camHorzExtent = camVertExtent * camera->Aspect();
    // A scroll frame wins over the ground. With neither, RefreshArea returns at once and the
    // camera stays unbounded.
    if (scrollFrame || !ground) return RefreshArea(scrollFrame);
    const engine::Rect area = ground->area;
    KeepInside({area.x - groundMargin, area.y - groundMargin, area.width + 2 * groundMargin,
                area.height + 2 * groundMargin});
}

void CameraEdge::OnLateFrame() {
    FollowWindow();
    // `wanted` outlives the clamping, so when the bounds widen the camera goes back towards where
    // it was sent.
    if (const Vector2 place = object->Position(); place != kept) wanted = place;  // something has moved it
    kept = wanted;
    if (hasBounds) kept = {Between(wanted.x, leftBound, rightBound), Between(wanted.y, bottomBound, topBound)};
    object->SetPosition({kept, -10});
}

void CameraEdge::FollowWindow() {
    const Ref<engine::Camera> camera = engine::Camera::Main();
    if (!camera) return;
    // The growth of the half width since the last call. From 8 to 10, both side bounds move
    // inwards by 2.
    const float wider = camVertExtent * camera->Aspect() - camHorzExtent;
    camHorzExtent += wider;
    leftBound += wider;
    rightBound -= wider;
}

void CameraEdge::RefreshArea(Ref<engine::BoxCollider> frame) {
    if (!frame) return;
    scrollFrame = frame;
    KeepInside(frame->Bounds());
}

void CameraEdge::KeepInside(engine::Rect area) {
    // An area from 0 to 40 with a half width of 8 lets the middle go from 8 to 32.
    leftBound = area.x + camHorzExtent;
    rightBound = area.x + area.width - camHorzExtent;
    bottomBound = area.y + camVertExtent;
    topBound = area.y + area.height - camVertExtent;
    hasBounds = true;
    wanted = kept;  // a new frame moves it no further than it must
}

}  // namespace GVLEngine
