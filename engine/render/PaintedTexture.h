#pragma once
#include "engine/render/Drawable.h"
#include "engine/render/Texture.h"

namespace engine {

// A texture that code paints, spread over an area of the world: a fog, a map.
class PaintedTexture : public Drawable {
public:
    Vector2 size{1, 1};  // around the object's place, in its own space
    Colour colour;       // multiplied
    int blur = 0;        // softens what is painted, by a pixel each

    // Row by row, row 0 at the bottom.
    void Paint(int width, int height, std::span<const Colour> colours);

    void Draw(Painter& painter) override;
    Rect Bounds() const override;
    DESCRIBED

private:
    std::unique_ptr<Texture> texture;
    int blursDue = 0;  // they wait until it is drawn
};

}  // namespace engine
