/*
 * Moves the camera by the drag stored in the hub, during the touch and for a few frames after it.
 */
#include "game/battle/control/input/CameraPan.h"

#include "engine/core/Time.h"
#include "engine/render/Camera.h"
#include "game/battle/control/input/ClickManager.h"

namespace GVLEngine::PlayState::Events {

static void MoveCamera(const ClickManager& hub) {
    if (!hub.mainCamera) return;
    SceneObject& camera = *hub.mainCamera->object;
    // With a step of 0.02, a drag of (5, 0) moves the camera by (-1, 0).
    camera.SetPosition(camera.Position() + Vector3(hub.lastMousePositionDifference * (-10 * Time::fixedStep), 0));
}

void CameraPan::Step(ClickManager& hub) {
    hub.HoldCamera();
    MoveCamera(hub);
}

bool CameraPan::Glide(ClickManager& hub) {
    // A drag of length 1 shrinks to 0.7, 0.49 and so on; after 13 calls it is below 0.01 and the
    // next returns false.
    if (hub.lastMousePositionDifference.Length() <= 0.01f) return false;
    hub.lastMousePositionDifference = hub.lastMousePositionDifference * 0.7f;
    MoveCamera(hub);
    return true;
}

}  // namespace GVLEngine::PlayState::Events
