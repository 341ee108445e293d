#include "engine/ui/Theme.h"

#include <algorithm>

namespace engine {

Rect Theme::Inset(Rect area, float x, float y) {
    return {area.x + x, area.y + y, std::max(0.0f, area.width - 2 * x), std::max(0.0f, area.height - 2 * y)};
}

Colour Theme::Darker(Colour colour, float share) {
    return {colour.r * share, colour.g * share, colour.b * share, colour.a};
}

void Theme::DrawPanel(Painter& painter, Rect area) {
    constexpr float shadow = 8;
    painter.DrawBox({area.x + shadow / 2, area.y - shadow, area.width, area.height}, corner * 1.5f, {0, 0, 0, 0.28f});
    painter.DrawBox(area, corner * 1.5f, paper, Line(line + 1));
}

Rect Theme::DrawKey(Painter& painter, Rect area, Colour colour, bool isPressed) {
    const float edge = std::min(8.0f, area.height / 8);
    painter.DrawBox(area, corner, Darker(colour, 0.68f), Line());
    Rect face{area.x, area.y + edge, area.width, area.height - edge};
    if (isPressed) face.y -= edge * 0.75f;
    painter.DrawBox(face, corner, colour, Line());
    // A light upper rim makes it look solid.
    const Rect rim = Inset({face.x, face.y + face.height - line * 2.5f, face.width, line}, corner, 0);
    painter.DrawBox(rim, line / 2, Colour{1, 1, 1, 0.35f});
    return Inset(face, corner * 0.7f, line);
}

void Theme::DrawWell(Painter& painter, Rect area, float radius) { painter.DrawBox(area, radius, well, Line(3)); }

TextStyle Theme::Label(float size, Align align) {
    TextStyle style;
    style.size = size;
    style.colour = ink;
    style.align = align;
    style.wrap = false;
    return style;
}

void Theme::DrawLabel(Painter& painter, std::string_view text, Rect area, TextStyle style) {
    if (text.empty()) return;
    const Vector2 needed = Painter::MeasureText(text, style, style.wrap ? area.width : 0);
    const float share = std::min({1.0f, area.width / std::max(needed.x, 1.0f), area.height / std::max(needed.y, 1.0f)});
    style.size *= style.wrap ? std::sqrt(share) : share;
    painter.DrawText(text, area, style);
}

}  // namespace engine
