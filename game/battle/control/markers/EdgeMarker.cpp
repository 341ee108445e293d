/*
 * Places a marker where the line from the camera to its target meets the frame, and turns it
 * towards the target. FindPlace looks for a free spot near that line, claims it in the MarkerRoom
 * and moves the marker there gradually. Places are kept as a row and a turn relative to the line,
 * not as positions, so they stay valid while camera and target move. The order in which markers
 * are updated within a frame matters, since each one avoids those that have claimed their room
 * before it.
 */
#include "game/battle/control/markers/EdgeMarker.h"

#include "engine/core/Time.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/render/Camera.h"
#include "engine/ui/layout/RectPlace.h"

namespace GVLEngine {

static constexpr float rayLength = 1000;  // beyond any view

// Where a marker looks for room: in rows behind each other, and how far round from its line, in degrees.
static constexpr struct { float row, mostTurn; } searches[] = {{0, 45}, {1, 30}, {0, 90}, {2, 30}};
static constexpr float turnStep = 2;

static constexpr float patience = 1;             // seconds for which it stays though another place would be better
static constexpr float speed = 24, slowing = 3;  // units a second on its way there, and how far before it slows down

void EdgeMarker::Follow(Ref<SceneObject> target, MarkerRoom& room) {
    const bool isShown = target && !room.IsInSight(*target);
    object->SetActive(isShown);
    if (isShown) PointAt(target->Position(), room);
}

void EdgeMarker::PointAt(Vector2 target, MarkerRoom& room) {
    const Vector2 centre = engine::Camera::Main()->object->Position();
    const Vector2 direction = (target - centre).Normalized();
    room.Take(target, Radius());  // a wave's door may be in view
    const Vector2 place = FindPlace(centre, direction, target, room);
    object->SetPosition(place);

    const float angle = engine::AngleOf(target - place);
    if (arrows.empty()) object->SetRotation(angle);
    // An arrow that points up needs a quarter turn less: for a target straight to the right the
    // angle is 0 and the arrow gets -90.
    for (const Ref<SceneObject>& arrow : arrows)
        if (arrow) arrow->SetRotation(angle - 90);
}

// Keeps the marker where it is, but still counts as shown and claims its room, so that the next
// FindPlace does not start afresh and other markers keep clear.
void EdgeMarker::Stay(MarkerRoom& room) {
    lastFrame = engine::Time::FrameCount();
    room.Take(object->Position(), Radius());
}

float EdgeMarker::Radius() const {
    const auto corners = object->Get<engine::RectPlace>()->WorldCorners();
    return Distance(corners[0], corners[1]) / 2;
}

Vector2 EdgeMarker::FindPlace(Vector2 start, Vector2 direction, Vector2 target, MarkerRoom& room) {
    const float radius = Radius();
    const auto placeOf = [&](Aside it) {
        const Vector2 way = Rotated(direction, it.turn);
        // Each row lies one marker's width further in: with a radius of 0.5, row 2 is 2 units back
        // along the way.
        return room.Inside(GetEdgePoint(start, way, target), radius) - way * (2 * radius * it.row);
    };
    const auto isFree = [&](Aside it) { return room.IsFree(placeOf(it), radius); };
    // A gap of even one frame counts as new: the marker then forgets its old place and appears at
    // the best one without travelling.
    const bool wasShown = lastFrame + 1 == engine::Time::FrameCount();
    lastFrame = engine::Time::FrameCount();
    if (!wasShown) aside = {};

    const Aside best = FindRoom(isFree);
    unrest = wasShown && best != aside ? unrest + engine::Time::UnscaledFrame() : 0;
    // IsClear asks less than IsFree. Another marker or the HUD drives this one off at once, while
    // a unit beneath it is put up with until patience runs out, so passing units do not make it
    // jump about.
    if (!wasShown || unrest > patience || !room.IsClear(placeOf(aside), radius)) aside = best;
    // The destination is claimed, not the point on the way there, so later markers plan around
    // where this one will settle.
    room.Take(placeOf(aside), radius);
    shown = wasShown ? Approach(Distance(placeOf(shown), placeOf(aside))) : aside;
    return placeOf(shown);
}

// The steps alternate outwards from the present turn: 0, 2, -2, 4, -4 and so on. Their limit
// includes that turn so that the far side is reached too: from 30 degrees with a mostTurn of 45
// they go on to 74, which gets to -44. If nothing is free, the line itself is the answer.
EdgeMarker::Aside EdgeMarker::FindRoom(const std::function<bool(Aside)>& isFree) const {
    if (isFree({})) return {};
    for (const auto& [row, mostTurn] : searches)
        for (float step = 0; step <= mostTurn + std::abs(aside.turn); step = step > 0 ? -step : turnStep - step)
            if (const Aside it{row, aside.turn + step}; std::abs(it.turn) <= mostTurn && isFree(it)) return it;
    return {};
}

EdgeMarker::Aside EdgeMarker::Approach(float distance) const {
    // At 60 frames a second a step is 0.4 units: from 10 units away that is a share of 0.04, while
    // within 3 units the share stays near 0.13, so the steps shrink with the distance. The cap of
    // 1 prevents overshooting in a long frame.
    const float share = std::min(speed * engine::Time::UnscaledFrame() / std::max(distance, slowing), 1.0f);
    return {std::lerp(shown.row, aside.row, share), std::lerp(shown.turn, aside.turn, share)};
}

Vector2 EdgeMarker::GetEdgePoint(Vector2 start, Vector2 direction, Vector2 target) const {
    const engine::RayHit hit = engine::Physics::RayFirst(start, direction, rayLength, engine::Layers::Mask({"UI"}));
    // Without a frame in the way the target itself is returned, and FindPlace then brings it
    // inside the view.
    return hit.collider ? hit.point - direction * posMod : target;
}

}  // namespace GVLEngine
