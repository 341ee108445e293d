/*
 * Lays a tint over the view of a camera, then a ring of the edge colour that fades out inwards,
 * both weakened by the weight.
 */
#include "engine/render/ScreenEffect.h"

#include "engine/data/Fields.h"
#include "engine/render/Painter.h"

#include <algorithm>

namespace engine {

DERIVED_FIELDS(ScreenEffect, Drawable, weight, colour, edgeColour, edgeWidth)

Rect ScreenEffect::Bounds() const { return {-1e9f, -1e9f, 2e9f, 2e9f}; }

void ScreenEffect::Draw(Painter& painter) {
    const float share = std::clamp(weight, 0.0f, 1.0f);
    const Rect& view = painter.View();
    if (share <= 0) return;
    if (colour.a > 0) painter.DrawBox(view, 0, colour.WithAlpha(colour.a * share));
    if (edgeColour.a <= 0) return;

    // The inner rim keeps the edge's colour at alpha 0, so that nothing but the alpha changes
    // across the ring.
    const Colour outer = edgeColour.WithAlpha(edgeColour.a * share), inner = edgeColour.WithAlpha(0);
    const Vector2 centre = view.Centre(), half{view.width / 2, view.height / 2};
    std::vector<Vector2> points;
    std::vector<Colour> colours;
    // From an oval within the view to one around its corners.
    constexpr int steps = 48;
    // The 49th pair repeats the first and closes the ring. A corner of the view lies 1.41 half
    // sizes out, so the rim at 1.5 passes outside it.
    for (int i = 0; i <= steps; ++i) {
        const Vector2 way = Rotated({1, 0}, 360.0f / steps * static_cast<float>(i));
        for (const float reach : {1.1f - edgeWidth, 1.5f}) {
            points.push_back(centre + Vector2{way.x * half.x, way.y * half.y} * reach);
            colours.push_back(reach > 1.4f ? outer : inner);
        }
    }
    painter.FillBand(points, colours);
}

}  // namespace engine
