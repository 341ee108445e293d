#pragma once
#include "engine/render/Drawable.h"

namespace engine {

// Covers the whole picture of a camera, over all that is sorted below it: a tint, and darker edges.
class ScreenEffect : public Drawable {
public:
    float weight = 1;  // 0 shows nothing of it
    Colour colour{0, 0, 0, 0};
    Colour edgeColour{0, 0, 0, 0};
    float edgeWidth = 0.4f;  // as a share of half the picture

    void Draw(Painter& painter) override;
    Rect Bounds() const override;
    DESCRIBED
};

}  // namespace engine
