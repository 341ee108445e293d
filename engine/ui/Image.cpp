#include "engine/ui/Image.h"

#include "engine/data/Fields.h"
#include "engine/ui/Control.h"

#include <algorithm>

namespace engine {

DERIVED_FIELDS(Image, Element, picture, colour, fill, fillFrom, keepShape, corner)

namespace {

Rect Fitted(Rect area, Vector2 shape) {
    if (shape.x <= 0 || shape.y <= 0) return area;
    const float share = std::min(area.width / shape.x, area.height / shape.y);
    const Vector2 size = shape * share, corner = area.Centre() - size / 2;
    return {corner.x, corner.y, size.x, size.y};
}

Rect Filled(Rect area, float share, FillFrom from) {
    switch (from) {
        case FillFrom::Right: area.x += area.width * (1 - share); [[fallthrough]];
        case FillFrom::Left: area.width *= share; break;
        case FillFrom::Top: area.y += area.height * (1 - share); [[fallthrough]];
        case FillFrom::Bottom: area.height *= share; break;
        case FillFrom::Clockwise: break;
    }
    return area;
}

}  // namespace

void Image::Paint(Painter& painter, Rect area) {
    if (colour.a <= 0 || fill <= 0) return;
    const Ref<Control> control = Get<Control>();
    const Colour tint = control ? control->Tinted(colour) : colour;
    const float share = std::clamp(fill, 0.0f, 1.0f);
    if (picture) {
        PictureStyle style;
        style.colour = tint;
        style.fill = share;
        style.fillFrom = fillFrom;
        style.flash = flashColour;
        style.flashAmount = flashAmount;
        painter.DrawPicture(*picture, keepShape && picture->border == 0 ? Fitted(area, picture->Size()) : area, style);
    } else if (fillFrom == FillFrom::Clockwise && share < 1) {
        painter.PushClip(area);
        painter.DrawRing(area.Centre(), 0, Vector2{area.width, area.height}.Length() / 2, 90 - 360 * share, 90, tint);
        painter.PopClip();
    } else {
        painter.DrawBox(Filled(area, share, fillFrom), corner, tint);
    }
}

}  // namespace engine
