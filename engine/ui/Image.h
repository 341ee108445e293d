#pragma once
#include "engine/core/Fadeable.h"
#include "engine/render/Flashable.h"
#include "engine/render/Painter.h"
#include "engine/render/Picture.h"
#include "engine/ui/Element.h"

namespace engine {

enum class ImageShape { Box, Ring };

// A picture on a canvas. Without one it is a shape of its colour that follows its rectangle: a box, or the largest
// disc, ring or slice of either that fits. A ring takes only the touches on itself.
class Image : public Element, public Fadeable, public Flashable {
public:
    Ref<Picture> picture;
    Colour colour;
    float fill = 1;  // the share that is shown
    FillFrom fillFrom = FillFrom::Left;
    bool keepShape = true;  // of the picture, in the middle of the rectangle; pictures with a border are stretched

    ImageShape shape = ImageShape::Box;
    float outlineWidth = 0;
    Colour outline = ink;
    float corner = 0;  // of a box
    float hole = 0;    // of a ring, as a share of its radius
    // Of a ring, in degrees against the clock from the right. It fills from the start to the end.
    float startAngle = 90, endAngle = -270;

    std::optional<Vector2> NaturalSize() const override;
    bool Covers(Vector2 point, Rect area) const override;
    void Paint(Painter& painter, Rect area) override;
    bool IsBackground() const override { return true; }

    float Alpha() const override { return colour.a; }
    void SetAlpha(float alpha) override { colour.a = alpha; }

    DESCRIBED
};

}  // namespace engine
