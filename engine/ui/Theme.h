#pragma once
#include "engine/core/Vector.h"
#include "engine/render/Painter.h"

#include <string_view>

namespace engine {

// The common look of widgets: warm paper in wood, dark outlines, letters for a phone. Sizes are those of
// a canvas of the usual height.
struct Theme {
    static constexpr Colour ink{0.16f, 0.13f, 0.17f, 1};       // outlines and text
    static constexpr Colour paper{0.98f, 0.94f, 0.85f, 1};     // panels
    static constexpr Colour paperShade{0.90f, 0.83f, 0.70f, 1};
    static constexpr Colour well{0.87f, 0.80f, 0.67f, 1};      // what values lie in
    static constexpr Colour wood{0.66f, 0.43f, 0.25f, 1};      // frames
    static constexpr Colour accent{0.96f, 0.62f, 0.18f, 1};    // what can be pressed
    static constexpr Colour calm{0.36f, 0.66f, 0.62f, 1};      // what is filled or chosen
    static constexpr Colour faded{0.76f, 0.72f, 0.66f, 1};     // what can't be used now

    static constexpr float textSize = 28, smallSize = 22;
    static constexpr float line = 4, corner = 16;
    static constexpr float keyHeight = 88, keyTextSize = 30, unusableOpacity = 0.6f;
    static constexpr float rowHeight = 64, gap = 14;

    static Outline Line(float width = line) { return {width, ink}; }

    static void DrawPanel(Painter& painter, Rect area);
    // A raised face with a thick lower edge, which goes down when pressed. Gives the area for a label on it.
    static Rect DrawKey(Painter& painter, Rect area, Colour colour, bool isPressed, float corner = Theme::corner);
    static float KeyTravel(Rect area);  // how far its face goes down
    // A sunken box for values.
    static void DrawWell(Painter& painter, Rect area, float corner = Theme::corner);
    // One text, made smaller when the area is too small for it.
    static void DrawLabel(Painter& painter, std::string_view text, Rect area, TextStyle style);
    static TextStyle Label(float size = textSize, Align align = Align::Middle);
    static TextStyle KeyLabel(float size = keyTextSize, bool isUsable = true);  // light letters with an outline

    static Rect Inset(Rect area, float x, float y);
    static Colour Darker(Colour colour, float share = 0.8f);
};

}  // namespace engine
