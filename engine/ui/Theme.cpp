/*
 * Draws the shared look by stacking boxes, each covering part of the one before, so the order of
 * the calls makes the edges and rims. The y axis points up: a lower edge shows where the next box
 * starts higher, an upper rim where it ends lower. Label and KeyLabel prepare styles, and
 * DrawLabel shrinks them to the area.
 */
#include "engine/ui/Theme.h"

#include <algorithm>

namespace engine {

Rect Theme::Inset(Rect area, float x, float y) {
    // An area narrower than both margins gets width 0 rather than a negative one.
    return {area.x + x, area.y + y, std::max(0.0f, area.width - 2 * x), std::max(0.0f, area.height - 2 * y)};
}

Colour Theme::Darker(Colour colour, float share) {
    return {colour.r * share, colour.g * share, colour.b * share, colour.a};
}

void Theme::DrawPanel(Painter& painter, Rect area) {
    constexpr float shadow = 10, frame = 13, radius = 26, lip = 5;
    painter.DrawBox({area.x + shadow / 2, area.y - shadow, area.width, area.height}, radius, {0, 0, 0, 0.28f});
    painter.DrawBox(area, radius, Darker(wood, 0.75f));
    painter.DrawBox({area.x, area.y + lip, area.width, area.height - lip}, radius, wood);
    // A fill with alpha 0 leaves only the outline, drawn last so that the wood does not cover it.
    painter.DrawBox(area, radius, wood.WithAlpha(0), Line(line + 1));
    const Rect sheet = Inset(area, frame, frame);
    painter.DrawBox(sheet, radius - frame, paperShade);
    painter.DrawBox({sheet.x, sheet.y, sheet.width, sheet.height - lip * 1.5f}, radius - frame, paper);
    painter.DrawBox(sheet, radius - frame, paper.WithAlpha(0), Line(line - 1));
}

// A key 88 high goes down 6, one 48 high only 4.
float Theme::KeyTravel(Rect area) { return std::min(6.0f, area.height / 12); }

Rect Theme::DrawKey(Painter& painter, Rect area, Colour colour, bool isPressed, float radius) {
    const float travel = KeyTravel(area), edge = travel * 1.5f;
    if (isPressed) {
        area.height -= travel;
        colour = Darker(colour, 0.9f);
    } else {
        painter.DrawBox({area.x, area.y - travel, area.width, area.height}, radius, {0, 0, 0, 0.2f});
    }
    // The face keeps its height and only moves: at height 88, `travel` is 6 and `edge` 9, so it
    // spans 9 to 88 when raised and 3 to 82 when pressed.
    const float lift = isPressed ? edge - travel : edge;
    const Rect face{area.x, area.y + lift, area.width, area.height - lift};
    painter.DrawBox(area, radius, Darker(colour, 0.7f));
    // The face lies on a lighter one, of which an upper rim stays visible.
    painter.DrawBox(face, radius, Lerp(colour, Colour{1, 1, 0.9f, colour.a}, 0.45f));
    painter.DrawBox({face.x, face.y, face.width, face.height - travel * 1.2f}, radius, colour);
    painter.DrawBox(area, radius, colour.WithAlpha(0), Line());
    return Inset(face, corner * 0.75f, line);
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

TextStyle Theme::KeyLabel(float size, bool isUsable) {
    TextStyle style = Label(size);
    style.colour = isUsable ? Colour{1, 0.99f, 0.95f, 1} : paperShade;
    style.outline = isUsable ? ink : Darker(faded, 0.6f);
    style.outlineWidth = 0.1f;
    return style;
}

void Theme::DrawLabel(Painter& painter, std::string_view text, Rect area, TextStyle style) {
    if (text.empty()) return;
    const Vector2 needed = Painter::MeasureText(text, style, style.wrap ? area.width : 0);
    const float share = std::min({1.0f, area.width / std::max(needed.x, 1.0f), area.height / std::max(needed.y, 1.0f)});
    // Unwrapped text shrinks in proportion. Wrapped text also needs fewer lines when smaller, so
    // its height falls roughly with the square of the size: four times too high means half the
    // size.
    style.size *= style.wrap ? std::sqrt(share) : share;
    painter.DrawText(text, area, style);
}

}  // namespace engine
