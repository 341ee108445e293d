#pragma once
#include "engine/core/Layers.h"
#include "engine/core/RefList.h"
#include "engine/core/Vector.h"

#include <cstdint>
#include <span>
#include <vector>

namespace engine {

class Collider;
class SceneObject;

struct RayHit {
    Ref<Collider> collider;  // empty when nothing was hit
    Vector2 point;
    float distance = 0;
};

// Questions about the active colliders, trigger areas included, as they stand now.
class Physics {
public:
    // Nothing falls by itself; thrown arcs are reckoned with it.
    static constexpr float gravityY = -9.81f;

    // Fills the buffer in order of creation; what does not fit is left out. Returns how many it holds.
    static int OverlapCircle(Vector2 centre, float radius, unsigned layerMask, std::span<Ref<Collider>> buffer);

    // Drawn on top, then newest.
    static Ref<Collider> PointTop(Vector2 point, unsigned layerMask = Layers::all);
    static RefList<Collider> PointAll(Vector2 point, unsigned layerMask = Layers::all);  // the top one first

    // By distance, then in order of creation. A ray that starts inside a collider meets it at distance 0; one without
    // a direction is a point.
    static RayHit RayFirst(Vector2 origin, Vector2 direction, float length, unsigned layerMask = Layers::all);
    static std::vector<RayHit> RayAll(Vector2 origin, Vector2 direction, float length,
                                      unsigned layerMask = Layers::all);

    // Whether an object is drawn in front of another at this point. Set by whoever draws.
    using IsInFront = bool (*)(const SceneObject& object, const SceneObject& other, Vector2 point);
    static void SetDrawingOrder(IsInFront isInFront);
};

}  // namespace engine
