#pragma once
#include "engine/core/Vector.h"

#include <box2d/b2_circle_shape.h>
#include <box2d/b2_polygon_shape.h>

#include <optional>
#include <vector>

namespace engine {

// An upright box by its corners.
struct Box {
    Vector2 low, high;

    bool Overlaps(const Box& other) const {
        return low.x <= other.high.x && other.low.x <= high.x && low.y <= other.high.y && other.low.y <= high.y;
    }
};

// A circle or a polygon, in the world. Shapes that just touch overlap.
class ColliderShape {
public:
    ColliderShape() = default;
    ColliderShape(Vector2 centre, float radius);
    // At least one, in order, either way round; need not be convex. Thinner than 1 mm, it is but a point in the middle:
    // an object that turns over by its scale stays in the areas it stands in.
    explicit ColliderShape(const std::vector<Vector2>& corners);

    const Box& Bounds() const { return bounds; }
    bool Contains(Vector2 point) const { return Overlaps({point, 0}); }
    bool Overlaps(const ColliderShape& other) const;
    // How far a ray gets before it meets the shape: 0 from inside, none when it passes or is too short.
    // `direction` has length 1, or 0 for a ray that is a point.
    std::optional<float> MetBy(Vector2 origin, Vector2 direction, float length) const;

private:
    void AddPiece(const std::vector<Vector2>& corners);
    template <class Test>
    bool AnyPart(Test test) const;

    Box bounds;
    b2CircleShape circle;                // unless there are pieces
    std::vector<b2PolygonShape> pieces;  // convex
};

}  // namespace engine
