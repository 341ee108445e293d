/*
 * Holds pixels in memory and changes them in place. SetColours replaces them all and Blur softens
 * them, and each raises the version, by which a change can be told.
 */
#include "engine/render/Texture.h"

#include <algorithm>
#include <stdexcept>

namespace engine {

Texture::Texture(int width, int height)
    : Texture(Pixels{width, height, std::vector<std::uint32_t>(static_cast<std::size_t>(width * height))}) {}

Texture::Texture(Pixels from) : width(from.width), height(from.height), pixels(std::move(from.colours)) {}

void Texture::SetColours(std::span<const Colour> colours) {
    // Checked before anything is written, so a refused call leaves pixels and version as they
    // were.
    if (colours.size() != pixels.size()) throw std::invalid_argument("a texture takes one colour for each pixel");
    std::size_t at = 0;
    // Colours come from the bottom row up but are stored from the top down, so the first ones go
    // to the last row.
    for (int row = height - 1; row >= 0; --row) {
        std::uint32_t* to = &pixels[static_cast<std::size_t>(row * width)];
        for (int x = 0; x < width; ++x, ++at) to[x] = ToPixel(colours[at]);
    }
    ++version;
}

// All four channels at once. One halving rounds down and the other up, so that nothing drifts.
static std::uint32_t Mixed(std::uint32_t before, std::uint32_t middle, std::uint32_t after) {
    // The mask drops each channel's lowest bit, which the shift would otherwise push into the
    // channel below. For 10, 20 and 13, the sides give 11 and the result is 16.
    const std::uint32_t sides = (before & after) + (((before ^ after) & 0xfefefefe) >> 1);
    return (sides | middle) - (((sides ^ middle) & 0xfefefefe) >> 1);
}

// Each pass reads from a buffer it doesn't write, or pixels already mixed would leak into the
// next. The outermost pixels have no neighbour on one side, so the pass in that direction leaves
// them alone.
void Texture::Blur() {
    const auto row = static_cast<std::size_t>(width);
    std::vector<std::uint32_t> across = pixels;
    for (std::size_t start = 0; start < pixels.size(); start += row)
        for (std::size_t at = start + 1; at + 1 < start + row; ++at)
            across[at] = Mixed(pixels[at - 1], pixels[at], pixels[at + 1]);
    pixels = across;
    for (std::size_t at = row; at + row < pixels.size(); ++at)
        pixels[at] = Mixed(across[at - row], across[at], across[at + row]);
    ++version;
}

}  // namespace engine
