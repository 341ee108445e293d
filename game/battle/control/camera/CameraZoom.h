#pragma once
#include "engine/render/Camera.h"
#include "game/battle/Common.h"

namespace GVLEngine {

// Zooms and moves the battle's camera. A new request stops the running one where it is. Whatever zooms runs on the
// real clock; a plain glide stands still in a pause.
class CameraZoom : public Component {
public:
    static Ref<CameraZoom> SharedInstance;
    static constexpr float usualTime = 0.35f;

    Ref<engine::Camera> cameraRef;
    float initialZoom = 5;  // the camera's size at rest

    float zoom = 0;
    engine::RoutineHandle actualCoroutine;  // callers may wait for it

    void OnWake() override;

    void ZoomCameraIn(float zoomTime = usualTime);
    void ZoomCameraIn(Ref<SceneObject> target, float zoomTime = usualTime, bool isLifted = false);
    void ZoomCameraOut(float zoomTime = usualTime);
    void ZoomCameraOut(Ref<SceneObject> target, float zoomTime = usualTime);
    void ResetCameraZoom();  // to the size that the player has chosen
    void MoveCameraToPosition(Ref<SceneObject> target, float time);
    void MoveCameraToPosition(Ref<SceneObject> first, Ref<SceneObject> second, float time);  // between them
    void LetGo();  // the player moves the camera himself; a running zoom goes on

    engine::RoutineHandle GetCoroutine() const { return actualCoroutine; }
    void TryResetActualCoroutine() { actualCoroutine.Stop(); }
    DESCRIBED

private:
    struct Move {
        float seconds = 0;
        std::optional<float> size;  // as a factor of the size at rest
        Ref<SceneObject> target;    // followed for as long as it exists
        float lift = 0;
        std::optional<Vector3> place;
    };
    void Start(const Move& next);
    Routine Moving();
    void SetZoom(float size);

    Move move;  // the running one
};

}  // namespace GVLEngine
