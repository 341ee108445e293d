/*
 * Paints a picture, a ring or a box, cut down to the share given by fill. Paint takes the tint
 * from a control on the same object if there is one, then picks the form: a picture goes before
 * the shape, and Covers keeps the same order, so touches match what is drawn. Angles run against
 * the clock from the right.
 */
#include "engine/ui/Image.h"

#include "engine/data/Fields.h"
#include "engine/ui/controls/Control.h"

#include <algorithm>

namespace engine {

ENUM(ImageShape, Box, Ring)
DERIVED_FIELDS(Image, Element, picture, colour, fill, fillFrom, keepShape, shape, outlineWidth, outline, corner, hole,
               startAngle, endAngle)

namespace {

Rect Fitted(Rect area, Vector2 shape) {
    // A shape without size would divide by zero, so it takes the whole area.
    if (shape.x <= 0 || shape.y <= 0) return area;
    const float share = std::min(area.width / shape.x, area.height / shape.y);
    const Vector2 size = shape * share, corner = area.Centre() - size / 2;
    return {corner.x, corner.y, size.x, size.y};
}

Rect Filled(Rect area, float share, FillFrom from) {
    switch (from) {
        // The edge moves while the width is still whole, then the next case shrinks it: at x 0,
        // width 200 and share 0.25, x becomes 150 and the width 50.
        case FillFrom::Right: area.x += area.width * (1 - share); [[fallthrough]];
        case FillFrom::Left: area.width *= share; break;
        case FillFrom::Top: area.y += area.height * (1 - share); [[fallthrough]];
        case FillFrom::Bottom: area.height *= share; break;
        case FillFrom::Clockwise: break;
    }
    return area;
}

float RadiusIn(Rect area) { return std::min(area.width, area.height) / 2; }

}  // namespace

std::optional<Vector2> Image::NaturalSize() const {
    if (!picture) return {};
    return Vector2{picture->area.width, picture->area.height};
}

bool Image::Covers(Vector2 point, Rect area) const {
    if (picture || shape == ImageShape::Box) return area.Contains(point);
    const Vector2 way = point - area.Centre();
    if (way.Length() > RadiusIn(area) || way.Length() < RadiusIn(area) * hole) return false;
    // Measured from the smaller angle and wrapped into one turn, so the direction of filling
    // doesn't matter: for 90 to 0, a touch at -10 becomes 350, beyond the 90 covered.
    const float turned = AngleOf(way) - std::min(startAngle, endAngle);
    return turned - 360 * std::floor(turned / 360) <= std::abs(endAngle - startAngle);
}

void Image::Paint(Painter& painter, Rect area) {
    if (colour.a <= 0 || fill <= 0) return;
    const Ref<Control> control = Get<Control>();
    const Colour tint = control ? control->Tinted(colour) : colour;
    const float share = std::clamp(fill, 0.0f, 1.0f);
    const Outline line{outlineWidth, outline.WithAlpha(outline.a * tint.a)};
    if (picture) {
        PictureStyle style;
        style.colour = tint;
        style.fill = share;
        style.fillFrom = fillFrom;
        style.flash = flashColour;
        style.flashAmount = flashAmount;
        painter.DrawPicture(*picture, keepShape && picture->border == 0 ? Fitted(area, picture->Size()) : area, style);
    } else if (shape == ImageShape::Ring) {
        const float radius = RadiusIn(area), end = Lerp(startAngle, endAngle, share);
        painter.DrawRing(area.Centre(), radius * hole, radius, startAngle, end, tint, line);
    } else if (fillFrom == FillFrom::Clockwise && share < 1) {
        painter.PushClip(area);
        // Half the diagonal reaches the corners, and the clip cuts the disc back to the box. A
        // share of 0.25 spans 0 to 90, the quarter clockwise from the top.
        painter.DrawRing(area.Centre(), 0, Vector2{area.width, area.height}.Length() / 2, 90 - 360 * share, 90, tint);
        painter.PopClip();
    } else {
        painter.DrawBox(Filled(area, share, fillFrom), corner, tint, line);
    }
}

}  // namespace engine
