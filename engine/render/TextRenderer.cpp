/*
 * Places text about its object and hands it to the painter; Area measures it for Bounds and Draw
 * alike, so both use the same rectangle.
 */
#include "engine/render/TextRenderer.h"

#include "engine/data/Fields.h"
#include "engine/render/Painter.h"

namespace engine {

ENUM(Align, Start, Middle, End)
ENUM(FillFrom, Left, Right, Bottom, Top, Clockwise)
DERIVED_FIELDS(TextRenderer, Drawable, text, size, colour, align, wrapWidth, outlineWidth)

Rect TextRenderer::Area() const {
    TextStyle style;
    style.size = size;
    Vector2 taken = Painter::MeasureText(text, style, wrapWidth);
    // The whole column counts, even if the text is narrower, so that its place doesn't shift with
    // the words.
    if (wrapWidth > 0) taken.x = wrapWidth;
    // Text 2 wide starts at 0, -1 or -2.
    const float left = align == Align::Start ? 0 : align == Align::Middle ? -taken.x / 2 : -taken.x;
    return {left, -taken.y / 2, taken.x, taken.y};
}

Rect TextRenderer::Bounds() const { return InWorld(Area()); }

void TextRenderer::Draw(Painter& painter) {
    painter.In(*object);
    TextStyle style;
    style.size = size;
    style.colour = colour;
    style.align = align;
    style.wrap = wrapWidth > 0;
    style.outlineWidth = outlineWidth;
    painter.DrawText(text, Area(), style);
}

}  // namespace engine
