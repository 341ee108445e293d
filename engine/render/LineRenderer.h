#pragma once
#include "engine/render/Drawable.h"

namespace engine {

// A line through some points. Without points it shows nothing.
class LineRenderer : public Drawable {
public:
    std::vector<Vector2> points;
    float startWidth = 0.1f, endWidth = 0.1f;
    Colour startColour, endColour;
    bool closed = false;
    bool inWorld = true;  // else the points are in the object's own space

    void Draw(Painter& painter) override;
    Rect Bounds() const override;
    DESCRIBED
};

}  // namespace engine
