#include "game/battle/control/markers/EdgeMarker.h"

#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/render/Camera.h"
#include "engine/ui/layout/RectPlace.h"

namespace GVLEngine {

static constexpr float rayLength = 1000;  // beyond any view

// Where a marker looks for room: in rows behind each other, and how far round from its line, in degrees.
static constexpr struct { float row, mostTurn; } searches[] = {{0, 45}, {1, 30}, {0, 90}, {2, 30}};
static constexpr float turnStep = 2;

void EdgeMarker::Follow(Ref<SceneObject> target, MarkerRoom& room) {
    const bool isShown = target && !room.IsInSight(*target);
    object->SetActive(isShown);
    if (isShown) PointAt(target->Position(), room);
}

void EdgeMarker::PointAt(Vector2 target, MarkerRoom& room) {
    const Vector2 centre = engine::Camera::Main()->object->Position();
    const Vector2 direction = (target - centre).Normalized();
    room.Take(target, Radius());  // a wave's door may be in view
    const Vector2 place = FreePlace(centre, direction, target, room);
    object->SetPosition(place);
    Stay(room);

    const float angle = engine::AngleOf(target - place);
    if (arrows.empty()) object->SetRotation(angle);
    for (const Ref<SceneObject>& arrow : arrows)
        if (arrow) arrow->SetRotation(angle - 90);
}

void EdgeMarker::Stay(MarkerRoom& room) const { room.Take(object->Position(), Radius()); }

float EdgeMarker::Radius() const {
    const auto corners = object->Get<engine::RectPlace>()->WorldCorners();
    return Distance(corners[0], corners[1]) / 2;
}

Vector2 EdgeMarker::FreePlace(Vector2 start, Vector2 direction, Vector2 target, MarkerRoom& room) {
    const float radius = Radius();
    const auto placeOf = [&](Aside it) {
        const Vector2 way = Rotated(direction, it.turn);
        return room.Inside(GetEdgePoint(start, way, target), radius) - way * (2 * radius * it.row);
    };
    const auto isFree = [&](Aside it) { return room.IsFree(placeOf(it), radius); };
    if (isFree({})) return placeOf(aside = {});
    for (const auto& [row, mostTurn] : searches) {
        if (aside.row == row && std::abs(aside.turn) <= mostTurn && isFree(aside)) return placeOf(aside);
        for (float turn = 0; turn <= mostTurn; turn = turn > 0 ? -turn : turnStep - turn)
            if (isFree({row, turn})) return placeOf(aside = {row, turn});
    }
    return placeOf(aside = {});
}

Vector2 EdgeMarker::GetEdgePoint(Vector2 start, Vector2 direction, Vector2 target) const {
    const engine::RayHit hit = engine::Physics::RayFirst(start, direction, rayLength, engine::Layers::Mask({"UI"}));
    return hit.collider ? hit.point - direction * posMod : target;
}

}  // namespace GVLEngine
