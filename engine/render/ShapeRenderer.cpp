/*
 * Hands one plain shape to the painter in its object's space, with the fields as they stand in
 * that frame. Bounds and Draw each choose by the shape field, so a new kind of shape needs its
 * case in both.
 */
#include "engine/render/ShapeRenderer.h"

#include "engine/data/Fields.h"
#include "engine/render/Painter.h"

#include <algorithm>

namespace engine {

ENUM(Shape, Box, Ring, Polygon)
DERIVED_FIELDS(ShapeRenderer, Drawable, shape, size, corner, radius, thickness, startAngle, endAngle, points,
               fillColour, outlineColour, outlineWidth)

Rect ShapeRenderer::Bounds() const {
    Vector2 reach = shape == Shape::Box ? size / 2 : Vector2{radius, radius};
    if (shape == Shape::Polygon) {
        reach = {};
        // The farthest point on an axis counts for both sides of it: x from -1 to 3 gives a box
        // from -3 to 3.
        for (const Vector2 point : points)
            reach = {std::max(reach.x, std::abs(point.x)), std::max(reach.y, std::abs(point.y))};
    }
    return InWorld({-reach.x, -reach.y, reach.x * 2, reach.y * 2});
}

void ShapeRenderer::Draw(Painter& painter) {
    painter.In(*object);
    const Outline outline{outlineWidth, outlineColour};
    switch (shape) {
        case Shape::Box:
            painter.DrawBox({-size.x / 2, -size.y / 2, size.x, size.y}, corner, fillColour, outline);
            break;
        case Shape::Ring: {
            // A radius of 0.5 and a thickness of 0.2 leave a hole of 0.3; a thickness beyond the
            // radius leaves none.
            const float inner = thickness > 0 ? std::max(0.0f, radius - thickness) : 0;
            painter.DrawRing({}, inner, radius, startAngle, endAngle, fillColour, outline);
            break;
        }
        case Shape::Polygon: painter.DrawPolygon(points, fillColour, outline); break;
    }
}

}  // namespace engine
