/*
 * Turns the fields into a TextStyle, then measures, shrinks and paints with it. Measuring goes
 * through a cache holding a single result, and FittingSize keeps its own on top, because its
 * search overwrites the first with each size tried. Painting and SticksOut both take their size
 * from PaintedSize, so they agree on the letters.
 */
#include "engine/ui/Text.h"

#include "engine/core/Utf8.h"
#include "engine/data/Fields.h"
#include "engine/render/Font.h"

namespace engine {

DERIVED_FIELDS(Text, Element, text, size, colour, align, alignVertical, wrap, shrink, fit, outlineWidth, outline)

TextStyle Text::Style() const {
    TextStyle style;
    style.size = size;
    style.colour = colour;
    style.align = align;
    style.alignVertical = alignVertical;
    style.wrap = wrap;
    // Multiplied, so that SetAlpha fades the outline together with the letters.
    style.outline = outline.WithAlpha(outline.a * colour.a);
    style.outlineWidth = outlineWidth;
    return style;
}

Vector2 Text::Measure(float letterSize, float width) {
    if (measured.text != text || measured.size != letterSize || measured.width != width) {
        TextStyle style = Style();
        style.size = letterSize;
        measured = {text, letterSize, width, Painter::MeasureText(text, style, width)};
    }
    return measured.result;
}

// Wide enough for what code writes later in place of a short text.
std::optional<Vector2> Text::NaturalSize() const {
    constexpr float leastWidth = 240, wrapWidth = 640;
    const Vector2 needed = Painter::MeasureText(text.empty() ? " " : text, Style(), wrap ? wrapWidth : 0);
    return Vector2{std::max(leastWidth, std::ceil(needed.x) + 1), needed.y};
}

std::string Text::InLines(std::string whole) {
    // The layout width is counted in letter sizes, so 280 units at size 28 give 10; 0 leaves lines
    // unwrapped.
    const std::vector<Font::Line> lines = Font::Layout(whole, wrap && size > 0 ? Place()->Size().x / size : 0);
    std::size_t end = 0;
    for (std::size_t line = 0; line + 1 < lines.size(); ++line) {
        const int letters = static_cast<int>(lines[line].letters.size());
        end += FirstLetters(std::string_view(whole).substr(end), letters).size();
        const std::size_t next = whole.find_first_not_of(' ', end);  // lines are laid out without their last blanks
        const bool isBroken = whole[next] == '\n';
        // A blank before the next word becomes the break, so the byte length stays: "ab cd" split
        // after "ab" has end 2 and next 3, and byte 2 changes. A word split without a blank gets
        // no break.
        if (!isBroken && next > end) whole[next - 1] = '\n';
        end = isBroken ? next + 1 : next;
    }
    return whole;
}

bool Text::SticksOut() {
    if (text.empty()) return false;
    const Rect area = Place()->Area();
    constexpr float leastReadable = 14;
    // Size 28 shrunk to 10 is measured at 14, but a text set at 12 is measured at 12.
    const float letters = std::max(PaintedSize(area), std::min(size, leastReadable));
    const Vector2 needed = Measure(letters, wrap ? area.width : 0);
    return needed.x > area.width + 1 || needed.y > area.height + 1;
}

float Text::FittingSize(Rect area) {
    if (fitted.text == text && fitted.size == size && fitted.width == area.width && fitted.height == area.height)
        return fitted.result;
    constexpr float step = 0.9f, least = 0.35f;
    float letters = size;
    // Ten steps at most: 0.9 to the tenth is 0.349, so size 28 ends near 9.8 even if that still
    // does not fit.
    while (letters > size * least) {
        const Vector2 needed = Measure(letters, wrap ? area.width : 0);
        if (needed.x <= area.width + 0.5f && needed.y <= area.height + 0.5f) break;
        letters *= step;
    }
    fitted = {text, size, area.width, area.height, letters};
    return letters;
}

void Text::Paint(Painter& painter, Rect area) {
    if (text.empty() || colour.a <= 0) return;
    TextStyle style = Style();
    style.size = PaintedSize(area);
    painter.DrawText(text, area, style);
}

bool Text::Arrange() {
    if (!fit) return false;
    const Ref<RectPlace> place = Place();
    const Vector2 before = place->Size();
    // Measured at the full size, since PaintedSize does not shrink a text that has `fit`.
    const Vector2 needed = Measure(size, wrap ? before.x : 0);
    const Vector2 now{wrap ? before.x : needed.x, needed.y};
    if (Distance(before, now) < 0.01f) return false;
    place->SetSize(now);
    return true;
}

}  // namespace engine
