#pragma once
#include "engine/render/Pixels.h"

#include <memory>
#include <span>

namespace engine {

struct CardCopy;

// Pixels that can be drawn: a picture or a letter at one size, or what code paints.
class Texture {
public:
    Texture() = default;
    Texture(int width, int height);
    explicit Texture(Pixels from);
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    int Width() const { return width; }
    int Height() const { return height; }
    std::span<const std::uint32_t> Colours() const { return pixels; }  // the top row first
    // One colour for each pixel, row by row; row 0 is at the bottom. Others than width x height are refused.
    void SetColours(std::span<const Colour> colours);
    // Mixes each pixel with its neighbours, a quarter from either side in both directions.
    void Blur();

private:
    friend class Atlas;
    int width = 0, height = 0;
    std::vector<std::uint32_t> pixels;
    int version = 0;                           // counts the changes
    mutable std::shared_ptr<CardCopy> onCard;  // the atlas's to keep
};

}  // namespace engine
