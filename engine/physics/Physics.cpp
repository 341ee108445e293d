#include "engine/physics/Physics.h"

#include "engine/core/SceneObject.h"
#include "engine/physics/Collider.h"
#include "engine/physics/CollisionWorld.h"

#include <algorithm>

namespace engine {

namespace {

Physics::DrawingRank drawingRank = nullptr;

// Those on the layers that pass the exact test, in order of creation.
template <class Test>
std::vector<Collider*> Find(const Box& bounds, unsigned layerMask, Test test) {
    std::vector<Collider*> found = CollisionWorld::Current().Near(bounds);
    std::erase_if(found, [&](Collider* collider) {
        return !(layerMask >> collider->object->layer & 1) || !test(collider->Place());
    });
    std::sort(found.begin(), found.end(),
              [](const Collider* a, const Collider* b) { return a->Serial() < b->Serial(); });
    return found;
}

}  // namespace

void Physics::SetDrawingRank(DrawingRank rank) { drawingRank = rank; }

int Physics::OverlapCircle(Vector2 centre, float radius, unsigned layerMask, std::span<Ref<Collider>> buffer) {
    const Shape circle(centre, radius);
    const auto found = Find(circle.Bounds(), layerMask, [&](const Shape& place) { return place.Overlaps(circle); });
    const std::size_t count = std::min(found.size(), buffer.size());
    std::copy_n(found.begin(), count, buffer.begin());
    return static_cast<int>(count);
}

RefList<Collider> Physics::PointAll(Vector2 point, unsigned layerMask) {
    auto found = Find({point, point}, layerMask, [&](const Shape& place) { return place.Contains(point); });
    std::reverse(found.begin(), found.end());
    if (drawingRank)
        std::stable_sort(found.begin(), found.end(), [](const Collider* a, const Collider* b) {
            return drawingRank(*a->object) > drawingRank(*b->object);
        });
    RefList<Collider> all;
    for (Collider* collider : found) all.Add(collider);
    return all;
}

Ref<Collider> Physics::PointTop(Vector2 point, unsigned layerMask) { return PointAll(point, layerMask).First(); }

std::vector<RayHit> Physics::RayAll(Vector2 origin, Vector2 direction, float length, unsigned layerMask) {
    const Vector2 way = direction.Normalized();
    // A direction of 0 must not turn an unlimited length into "not a number".
    const Vector2 end = origin + Vector2{way.x != 0 ? way.x * length : 0, way.y != 0 ? way.y * length : 0};
    const Box bounds{{std::min(origin.x, end.x), std::min(origin.y, end.y)},
                     {std::max(origin.x, end.x), std::max(origin.y, end.y)}};
    std::vector<RayHit> hits;
    for (Collider* collider : Find(bounds, layerMask, [](const Shape&) { return true; }))
        if (const auto distance = collider->Place().MetBy(origin, way, length))
            hits.push_back({collider, origin + way * *distance, *distance});
    std::stable_sort(hits.begin(), hits.end(),
                     [](const RayHit& a, const RayHit& b) { return a.distance < b.distance; });
    return hits;
}

RayHit Physics::RayFirst(Vector2 origin, Vector2 direction, float length, unsigned layerMask) {
    const std::vector<RayHit> hits = RayAll(origin, direction, length, layerMask);
    return hits.empty() ? RayHit() : hits[0];
}

}  // namespace engine
