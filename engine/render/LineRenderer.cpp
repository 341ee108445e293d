/*
 * Draws a band through points, its width and colour running from the start values to the end
 * values.
 */
#include "engine/render/LineRenderer.h"

#include "engine/data/Fields.h"
#include "engine/render/Painter.h"

#include <algorithm>

namespace engine {

DERIVED_FIELDS(LineRenderer, Drawable, points, startWidth, endWidth, startColour, endColour, closed, inWorld)

Rect LineRenderer::Bounds() const {
    const Vector2 place = object->Position();
    if (points.empty()) return {place.x, place.y, 0, 0};
    // The whole of the greater width, twice what a straight line takes up to each side, as bends
    // reach further out.
    const float margin = std::max(startWidth, endWidth);
    Vector2 low = points[0], high = points[0];
    for (const Vector2 point : points) {
        low = {std::min(low.x, point.x), std::min(low.y, point.y)};
        high = {std::max(high.x, point.x), std::max(high.y, point.y)};
    }
    const Rect area{low.x - margin, low.y - margin, high.x - low.x + 2 * margin, high.y - low.y + 2 * margin};
    // Points in the world need no change; others are still to be scaled, turned and moved with the
    // object.
    return inWorld ? area : InWorld(area);
}

void LineRenderer::Draw(Painter& painter) {
    // The painter starts out in world units, so only points in the object's space need this.
    if (!inWorld) painter.In(*object);
    painter.DrawLine(points, {startWidth, endWidth, startColour, endColour, closed});
}

}  // namespace engine
