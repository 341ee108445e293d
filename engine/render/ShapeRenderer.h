#pragma once
#include "engine/render/Drawable.h"

namespace engine {

enum class Shape { Box, Ring, Polygon };

// A plain shape whose looks and angles can change in each frame: bars, progress rings, marked areas.
class ShapeRenderer : public Drawable {
public:
    Shape shape = Shape::Box;
    Vector2 size{1, 1};  // of a box, around the object's place
    float corner = 0;
    float radius = 0.5f, thickness = 0;  // of a ring; without a thickness it is a disc
    float startAngle = 0, endAngle = 360;  // degrees, against the clock from the x axis
    std::vector<Vector2> points;           // of a polygon
    Colour fillColour, outlineColour{0.13f, 0.12f, 0.17f, 1};
    float outlineWidth = 0;

    void Draw(Painter& painter) override;
    Rect Bounds() const override;
    DESCRIBED
};

}  // namespace engine
