/*
 * Packs each request to zoom or glide into a Move record and plays it in one routine. Start stops
 * the old routine, stores the record in move and launches Moving, which reads that record again on
 * every step. That is why LetGo can drop the target and the place midway while the size goes on
 * changing. OnWake has to come first, since it sets the zoom from which the first move starts.
 */
#include "game/battle/control/camera/CameraZoom.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/startup/ui/Tween.h"

namespace GVLEngine {

using PlayState::Management::GUI::GUIManager;

FIELDS(CameraZoom, cameraRef, initialZoom)

Ref<CameraZoom> CameraZoom::SharedInstance;

constexpr float nearSize = 0.75f, farSize = 1.5f;

void CameraZoom::OnWake() {
    BecomeShared(SharedInstance, this);
    SetZoom(initialZoom);
}

void CameraZoom::ZoomCameraIn(float zoomTime) { Start({.seconds = zoomTime, .size = nearSize}); }

void CameraZoom::ZoomCameraIn(Ref<SceneObject> target, float zoomTime, bool isLifted) {
    Start({.seconds = zoomTime, .size = nearSize, .target = target, .lift = isLifted ? 1.5f : 0});
}

void CameraZoom::ZoomCameraOut(float zoomTime) { Start({.seconds = zoomTime, .size = farSize}); }

void CameraZoom::ZoomCameraOut(Ref<SceneObject> target, float zoomTime) {
    Start({.seconds = zoomTime, .size = 1.2f, .target = target});
}

void CameraZoom::ResetCameraZoom() {
    // Without a GUIManager the choice counts as 0, the size at rest. With a rest size of 5, a
    // manualZoom of 1 leads to 3.75 and -1 to 7.5.
    const int chosen = GUIManager::SharedInstance ? GUIManager::SharedInstance->manualZoom : 0;
    Start({.seconds = usualTime, .size = chosen == 1 ? nearSize : chosen == -1 ? farSize : 1});
}

void CameraZoom::MoveCameraToPosition(Ref<SceneObject> target, float time) {
    Start({.seconds = time, .target = target});
}

void CameraZoom::MoveCameraToPosition(Ref<SceneObject> first, Ref<SceneObject> second, float time) {
    // If one of the two is missing, the camera glides to the other.
    if (!first || !second) return MoveCameraToPosition(first ? first : second, time);
    Start({.seconds = time, .place = (first->Position() + second->Position()) / 2});
}

void CameraZoom::LetGo() {
    move.target = nullptr;
    move.place.reset();
}

void CameraZoom::Start(const Move& next) {
    TryResetActualCoroutine();
    move = next;
    actualCoroutine = StartRoutine(Moving());
}

Routine CameraZoom::Moving() {
    const float startZoom = zoom;
    const Vector3 start = cameraRef->object->Position();
    co_await Tween(move.seconds, move.size ? Clock::Real : Clock::Game, [&](float share) {
        if (move.size) SetZoom(std::lerp(startZoom, initialZoom * *move.size, share));
        // Keeping the spot in place lets the glide finish at the last known position when the
        // target ceases to exist.
        if (move.target) move.place = move.target->Position() + Vector3(0, move.lift);
        if (move.place) cameraRef->object->SetPosition(share < 1 ? Lerp(start, *move.place, share) : *move.place);
    });
}

void CameraZoom::SetZoom(float size) { zoom = cameraRef->orthographicSize = size; }

}  // namespace GVLEngine
