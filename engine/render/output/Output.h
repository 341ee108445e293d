#pragma once
#include "engine/core/Vector.h"

#include <span>

namespace engine {

class Texture;

// Where the pixels of a frame are filled: on the graphics card, or without one in memory. Both give the same picture.
// All places are in pixels from the upper left corner, and what comes later lies in front.
class Output {
public:
    struct Box {
        int left = 0, top = 0, right = 0, bottom = 0;  // the last two lie just outside
    };
    struct Corner {
        Vector2 place;
        Vector2 part;  // what is shown there, in shares of the texture from its upper left corner
    };

    virtual ~Output() = default;
    virtual Vector2 Size() const = 0;

    virtual void Begin(Colour background) = 0;
    virtual void Clip(Box box) = 0;  // within the size; until the next one, or the next frame
    virtual void FillPolygon(std::span<const Vector2> points, Colour colour) = 0;  // dents are allowed
    // Bands are those of `Painter`.
    virtual void FillBand(std::span<const Vector2> pairs, Colour colour) = 0;
    virtual void ShadeBand(std::span<const Vector2> pairs, std::span<const Colour> colours) = 0;
    // Evenly stretched over a polygon, all of which can be seen from its first corner. A joined one is a box whose
    // neighbours must follow without a seam.
    virtual void DrawTexture(const Texture& texture, std::span<const Corner> corners, Colour tint, bool isJoined) = 0;
    virtual void End() {}

    // Shows the finished frame in the window; it may wait for the display where it can.
    virtual void Present(bool waitsForDisplay) = 0;
};

}  // namespace engine
