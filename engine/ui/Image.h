#pragma once
#include "engine/core/Fadeable.h"
#include "engine/render/Flashable.h"
#include "engine/render/Painter.h"
#include "engine/render/Picture.h"
#include "engine/ui/Element.h"

namespace engine {

// A picture on a canvas; without one a plain box of its colour.
class Image : public Element, public Fadeable, public Flashable {
public:
    Ref<Picture> picture;
    Colour colour;
    float fill = 1;  // the share that is shown
    FillFrom fillFrom = FillFrom::Left;
    bool keepShape = true;  // of the picture, in the middle of the rectangle; pictures with a border are stretched
    float corner = 0;       // of the plain box

    void Paint(Painter& painter, Rect area) override;
    bool IsBackground() const override { return true; }

    float Alpha() const override { return colour.a; }
    void SetAlpha(float alpha) override { colour.a = alpha; }

    DESCRIBED
};

}  // namespace engine
