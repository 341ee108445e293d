#pragma once
#include "engine/content/Record.h"
#include "engine/core/Vector.h"
#include "engine/data/Described.h"
#include "engine/render/Pixels.h"

#include <optional>
#include <vector>

namespace engine {

// One shape of a picture. One of the first five fields says what it is.
struct PictureShape {
    std::vector<float> circle;     // [x, y, radius], or [x, y, radius across, radius up]
    Rect box;
    std::vector<Vector2> polygon;
    std::vector<Vector2> curve;    // smooth and closed, through all points
    std::vector<Vector2> line;     // open, with round ends
    float width = 4;               // of the line
    bool smooth = false;           // a line that bends through its points
    float corner = 0;              // the radius that rounds a box or a polygon
    float turn = 0;                // degrees, about its middle
    Colour colour;
    std::optional<float> outline;  // width; the picture's own when there is none
    std::optional<float> shade;    // the same of the dark lower right edge; lines and details have none by themselves
    float soft = 0;                // the width over which its edge fades, for shadows and lights
    bool inside = false;           // a detail without outline that ends where the shape before it does
    bool mirrored = false;         // a second one stands at the other side of x = 0
    DESCRIBED
};

// A small authored drawing, drawn sharply at every size. Later shapes cover earlier ones:
//     {"Picture": {"area": [-50, -50, 100, 100], "shade": 6, "shapes": [
//       {"polygon": [[0, 45], [13, 16], [44, 13], [21, -8], [28, -39], [0, -23], [-28, -39], [-21, -8],
//                    [-44, 13], [-13, 16]], "corner": 9, "colour": "#ffcb45"},
//       {"circle": [-11, 12, 9, 5], "turn": 40, "colour": "#fff3c4", "inside": true}]}}
class Picture : public Record {
public:
    Rect area{-50, -50, 100, 100};  // of the drawing; (0, 0) is the place of the object that shows it
    float unit = 0.01f;             // the size of a drawing's unit in the world
    float border = 0;               // corners and edges of this width keep their size when the picture is stretched
    float outline = 4, shade = 0;
    Ref<Picture> base;  // its shapes come first: to show a part of it, by a smaller area, or to add to it
    std::vector<PictureShape> shapes;

    Vector2 Size() const { return {area.width * unit, area.height * unit}; }  // in the world
    Rect WorldArea() const { return {area.x * unit, area.y * unit, area.width * unit, area.height * unit}; }
    virtual Pixels Rasterise(float pixelsPerUnit) const;  // of the drawing
    DESCRIBED
};

}  // namespace engine
