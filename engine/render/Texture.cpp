#include "engine/render/Texture.h"

#include <algorithm>
#include <stdexcept>

namespace engine {

Texture::Texture(int width, int height)
    : width(width), height(height), pixels(static_cast<std::size_t>(width) * static_cast<std::size_t>(height)) {}

void Texture::SetColours(std::span<const Colour> colours) {
    if (colours.size() != pixels.size()) throw std::invalid_argument("a texture takes one colour for each pixel");
    const auto byte = [](float channel) {
        return static_cast<std::uint32_t>(std::clamp(channel, 0.0f, 1.0f) * 255 + 0.5f);
    };
    std::size_t at = 0;
    for (int row = height - 1; row >= 0; --row) {
        std::uint32_t* to = &pixels[static_cast<std::size_t>(row * width)];
        for (int x = 0; x < width; ++x, ++at) {
            const Colour& colour = colours[at];
            to[x] = byte(colour.r) | byte(colour.g) << 8 | byte(colour.b) << 16 | byte(colour.a) << 24;
        }
    }
    ++version;
}

// All four channels at once. One halving rounds down and the other up, so that nothing drifts.
static std::uint32_t Mixed(std::uint32_t before, std::uint32_t middle, std::uint32_t after) {
    const std::uint32_t sides = (before & after) + (((before ^ after) & 0xfefefefe) >> 1);
    return (sides | middle) - (((sides ^ middle) & 0xfefefefe) >> 1);
}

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
