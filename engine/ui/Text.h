#pragma once
#include "engine/core/Fadeable.h"
#include "engine/render/Painter.h"
#include "engine/ui/Element.h"
#include "engine/ui/Theme.h"

#include <string>

namespace engine {

// Text on a canvas.
class Text : public Element, public Fadeable {
public:
    Text() { catchesTouch = false; }

    std::string text;
    float size = Theme::textSize;
    Colour colour = Theme::ink;
    Align align = Align::Middle, alignVertical = Align::Middle;
    bool wrap = true;
    bool shrink = true;  // smaller letters when the text does not fit its rectangle
    bool fit = false;    // the rectangle follows the text: its height, and its width when the text does not wrap
    float outlineWidth = 0;  // as a share of the size
    Colour outline = Theme::ink;

    std::optional<Vector2> NaturalSize() const override;
    void Paint(Painter& painter, Rect area) override;
    bool Arrange() override;

    // A text with the line breaks that it gets here, so that no word changes its line while it is typed.
    std::string InLines(std::string whole);

    bool SticksOut();  // of its rectangle, or keeps within it only in letters too small to read

    float Alpha() const override { return colour.a; }
    void SetAlpha(float alpha) override { colour.a = alpha; }

    DESCRIBED

private:
    TextStyle Style() const;
    Vector2 Measure(float letterSize, float width);
    float PaintedSize(Rect area) { return shrink && !fit ? FittingSize(area) : size; }
    float FittingSize(Rect area);

    // The latest ones.
    struct Measured {
        std::string text;
        float size = 0, width = 0;
        Vector2 result;
    };
    Measured measured;
    struct Fitted {
        std::string text;
        float size = 0, width = 0, height = 0, result = 0;
    };
    Fitted fitted;
};

}  // namespace engine
