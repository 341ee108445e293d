/*
 * Turns a collider's fields and its object's placement into a shape in the world, at the moment it
 * is asked for. Bounds goes through Place, which has Follow rebuild the shape only when Reshape
 * saw changed fields or the object's placement version differs. Enabling enters the collider in
 * the collision world; disabling reports the leaves before it is taken out.
 */
#include "engine/physics/Collider.h"

#include "engine/data/Fields.h"
#include "engine/physics/CollisionWorld.h"

namespace engine {

FIELDS(Collider, trigger)
DERIVED_FIELDS(CircleCollider, Collider, offset, radius)
DERIVED_FIELDS(BoxCollider, Collider, offset, size)
DERIVED_FIELDS(PolygonCollider, Collider, points)

void Collider::OnEnable() { CollisionWorld::Current().Add(*this); }
void Collider::BeforeDisable() { CollisionWorld::Current().ReportLeaves(*this); }
void Collider::OnDisable() {
    CollisionWorld::Current().ReportLeaves(*this);  // a leave report may have put it under the object that goes
    if (!IsActive()) CollisionWorld::Current().Remove(*this);  // the reports may switch it on again
}

Rect Collider::Bounds() const {
    const Box box = Place().Bounds();
    return {box.low.x, box.low.y, box.high.x - box.low.x, box.high.y - box.low.y};
}

const ColliderShape& Collider::Place() const {
    Follow();
    return placed;
}

void Collider::Follow() const {
    // Reshape has to stand first: behind the version check it would be skipped whenever the object
    // had moved, and the new shape would be built from old fields.
    if (!Reshape(local) && placedVersion == object->PlacementVersion()) return;
    // No corners means a circle. A polygon without points ends up here too, with radius 0.
    if (local.corners.empty()) {
        const Vector3 scale = object->Scale();
        // A circle stays a circle under uneven scale and takes the larger side: radius 0.5 at
        // scale (2, -3) becomes 1.5.
        placed =
            ColliderShape(object->ToWorld(local.centre), local.radius * std::max(std::abs(scale.x), std::abs(scale.y)));
    } else {
        std::vector<Vector2> corners;
        for (const Vector2 corner : local.corners) corners.push_back(object->ToWorld(corner));
        placed = ColliderShape(corners);
    }
    placedVersion = object->PlacementVersion();
    moved = true;
}

bool CircleCollider::Reshape(Outline& local) const {
    if (local.centre == offset && local.radius == radius) return false;
    local.centre = offset;
    local.radius = radius;
    return true;
}

bool BoxCollider::Reshape(Outline& local) const {
    const Vector2 low = offset - size / 2, high = offset + size / 2;
    // Two opposite corners settle the whole box: offset (1, 0) and size (2, 1) give (0, -0.5) and
    // (2, 0.5). The check for empty guards the first call, when there are no corners yet.
    if (!local.corners.empty() && local.corners[0] == low && local.corners[2] == high) return false;
    local.corners = {low, {high.x, low.y}, high, {low.x, high.y}};
    return true;
}

bool PolygonCollider::Reshape(Outline& local) const {
    if (local.corners == points) return false;
    local.corners = points;
    return true;
}

}  // namespace engine
