#include "game/battle/control/markers/EdgeMarker.h"

#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/render/Camera.h"

namespace GVLEngine {

using engine::Camera;
using engine::Rect;

namespace {

constexpr float rayLength = 1000;  // beyond any view

bool IsInside(Vector2 point, Rect field) {
    return point.x > field.x && point.x < field.x + field.width && point.y > field.y &&
           point.y < field.y + field.height;
}

Vector2 Clamped(Vector2 point, Rect field) {
    return {std::max(field.x, std::min(point.x, field.x + field.width)),
            std::max(field.y, std::min(point.y, field.y + field.height))};
}

}  // namespace

void EdgeMarker::Follow(Ref<SceneObject> target, Rect field) const {
    const bool isShown = target && !IsInside(Camera::Main()->WorldToScreen(target->Position()), field);
    object->SetActive(isShown);
    if (isShown) PointAt(target->Position(), field);
}

void EdgeMarker::PointAt(Vector2 target, Rect field) const {
    const Ref<Camera> camera = Camera::Main();
    const Vector2 centre = camera->object->Position();
    const Vector2 direction = (target - centre).Normalized();
    const float angle = engine::AngleOf(direction);
    if (arrows.empty()) object->SetRotation(angle);
    for (const Ref<SceneObject>& arrow : arrows)
        if (arrow) arrow->SetRotation(angle - 90);

    const Vector2 onScreen = camera->WorldToScreen(GetEdgePoint(centre, direction, target));
    object->SetPosition(camera->ScreenToWorld(Clamped(onScreen, field)));
}

Vector2 EdgeMarker::GetEdgePoint(Vector2 start, Vector2 direction, Vector2 target) const {
    const engine::RayHit hit = engine::Physics::RayFirst(start, direction, rayLength, engine::Layers::Mask({"UI"}));
    return hit.collider ? hit.point - direction * posMod : target;
}

}  // namespace GVLEngine
