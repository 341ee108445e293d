/*
 * Answers circle, point and ray questions in steps: CollisionWorld gives rough candidates, the
 * exact shapes decide, and Choose keeps the wanted layers in order of creation. Sorts that follow
 * are stable, so that order, or its reverse for points, settles ties.
 */
#include "engine/physics/Physics.h"

#include "engine/core/SceneObject.h"
#include "engine/physics/Collider.h"
#include "engine/physics/CollisionWorld.h"

#include <algorithm>

namespace engine {

namespace {

// Shared by all point questions. While it is null, PointAll goes by age alone.
Physics::IsInFront drawnInFront = nullptr;

// Those on the layers, in order of creation.
std::vector<Collider*> Choose(std::vector<Collider*> found, unsigned layerMask) {
    // One bit for each layer: a mask of 8 shifted by 3 leaves 1, so it keeps layer 3 and no other.
    std::erase_if(found, [&](Collider* collider) { return !(layerMask >> collider->object->layer & 1); });
    // The trees hand out colliders in an order that depends on how they were built; sorting makes
    // answers repeatable.
    std::sort(found.begin(), found.end(),
              [](const Collider* a, const Collider* b) { return a->Serial() < b->Serial(); });
    return found;
}

std::vector<Collider*> FindOverlapping(const ColliderShape& shape, unsigned layerMask) {
    std::vector<Collider*> found = CollisionWorld::Current().Near(shape.Bounds());
    // Bounds can overlap where shapes do not, as at the corner of a circle's box.
    std::erase_if(found, [&](Collider* collider) { return !collider->Place().Overlaps(shape); });
    return Choose(std::move(found), layerMask);
}

}  // namespace

void Physics::SetDrawingOrder(IsInFront isInFront) { drawnInFront = isInFront; }

int Physics::OverlapCircle(Vector2 centre, float radius, unsigned layerMask, std::span<Ref<Collider>> buffer) {
    const std::vector<Collider*> found = FindOverlapping({centre, radius}, layerMask);
    // Cut after sorting, so a buffer that is too small holds the oldest.
    const std::size_t count = std::min(found.size(), buffer.size());
    std::copy_n(found.begin(), count, buffer.begin());
    return static_cast<int>(count);
}

RefList<Collider> Physics::PointAll(Vector2 point, unsigned layerMask) {
    std::vector<Collider*> found = FindOverlapping({point, 0}, layerMask);
    // Newest first; the stable sort keeps this where neither object is in front. The function set
    // must then return false both ways round, as a sort needs.
    std::reverse(found.begin(), found.end());
    if (drawnInFront)
        std::stable_sort(found.begin(), found.end(), [point](const Collider* a, const Collider* b) {
            return drawnInFront(*a->object, *b->object, point);
        });
    RefList<Collider> all;
    for (Collider* collider : found) all.Add(collider);
    return all;
}

Ref<Collider> Physics::PointTop(Vector2 point, unsigned layerMask) { return PointAll(point, layerMask).First(); }

std::vector<RayHit> Physics::RayAll(Vector2 origin, Vector2 direction, float length, unsigned layerMask) {
    const Vector2 way = direction.Normalized();
    std::vector<RayHit> hits;
    // Along may return colliders that the ray passes; MetBy gives no distance for those, and they
    // are left out.
    for (Collider* collider : Choose(CollisionWorld::Current().Along(origin, way, length), layerMask))
        if (const auto distance = collider->Place().MetBy(origin, way, length))
            hits.push_back({collider, origin + way * *distance, *distance});
    std::stable_sort(hits.begin(), hits.end(),
                     [](const RayHit& a, const RayHit& b) { return a.distance < b.distance; });
    return hits;
}

// Sorts all hits to take one, so it costs as much as RayAll. A miss gives a RayHit with an empty
// collider.
RayHit Physics::RayFirst(Vector2 origin, Vector2 direction, float length, unsigned layerMask) {
    const std::vector<RayHit> hits = RayAll(origin, direction, length, layerMask);
    return hits.empty() ? RayHit() : hits[0];
}

}  // namespace engine
