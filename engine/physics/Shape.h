#pragma once
#include "engine/core/Vector.h"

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

// A circle, or a polygon that need not be convex. Shapes that just touch overlap.
struct Shape {
    Vector2 centre;
    float radius = 0;
    std::vector<Vector2> corners;  // in order, either way round; empty for a circle

    Box Bounds() const;
    bool Contains(Vector2 point) const;
    bool Overlaps(const Shape& other) const;
    // How far a ray gets before it meets the shape: 0 from inside, none when it passes or is too short.
    // `direction` has length 1, or 0 for a ray that is a point.
    std::optional<float> MetBy(Vector2 origin, Vector2 direction, float length) const;
};

}  // namespace engine
