#pragma once
#include "engine/core/Vector.h"

#include <cstdint>
#include <vector>

namespace engine {

class Texture;

// Pixels side by side in a picture in memory. A brush works on four at once, so the three after them must exist too.
struct Stroke {
    std::uint32_t* first;
    int x, y, count;
    int share;  // of each pixel that is covered, out of 256
};

// A number that changes evenly over the picture.
struct Slope {
    float atOrigin = 0, across = 0, down = 0;

    float At(int x, int y) const {  // the middle of that pixel
        return atOrigin + across * (static_cast<float>(x) + 0.5f) + down * (static_cast<float>(y) + 0.5f);
    }
};

// The brushes lay their colours over what is there, as the graphics card does.
struct PlainBrush {
    std::uint32_t colour;
    void Paint(const Stroke& stroke) const;
};

struct ShadedBrush {
    Slope red, green, blue, alpha;  // from 0 to 1
    void Paint(const Stroke& stroke) const;
};

// Mixes the four nearest pixels of the texture, whose edge goes on beyond it.
struct TextureBrush {
    const Texture& texture;
    Slope across, down;  // in shares of the texture
    std::uint32_t tint;
    void Paint(const Stroke& stroke) const;
};

// The same, several times faster, for a texture that is not turned, as most of a frame's pixels are. Each of its rows
// is stretched once, for all strokes that show it.
class UprightBrush {
public:
    // For whole strokes of these columns.
    void Take(const TextureBrush& brush, int x, int count);
    void Paint(const Stroke& stroke);

private:
    struct Row {
        int y = -1;  // in the texture
        std::vector<std::uint32_t> colours;
        int from = 0, to = 0;  // nothing is seen outside
        bool isOpaque = false;
    };
    void Stretch(int y, Row& row) const;

    const TextureBrush* source = nullptr;
    std::vector<std::uint32_t> columns, shares;  // for each pixel: the texture's to its left, and the next one's share
    Row upper, lower;
};

}  // namespace engine
