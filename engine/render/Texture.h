#pragma once
#include "engine/core/Vector.h"

#include <cstdint>
#include <memory>
#include <span>
#include <vector>

namespace engine {

// Pixels that code writes.
class Texture {
public:
    Texture() = default;
    Texture(int width, int height);
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    int Width() const { return width; }
    int Height() const { return height; }
    // One colour for each pixel, row by row; row 0 is at the bottom. Others than width x height are refused.
    void SetColours(std::span<const Colour> colours);
    // Mixes each pixel with its neighbours, a quarter from either side in both directions.
    void Blur();

private:
    friend class SdlPainter;
    int width = 0, height = 0;
    std::vector<std::uint32_t> pixels;  // as the screen wants them: the top row first
    int version = 0;                    // counts the changes
    mutable std::shared_ptr<void> onScreen;  // the painter's own copy
};

}  // namespace engine
