#pragma once
#include "engine/core/Vector.h"

#include <cstdint>
#include <vector>

namespace engine {

// A picture as pixels, the top row first. The colour is not multiplied with alpha.
struct Pixels {
    int width = 0, height = 0;
    std::vector<std::uint32_t> colours;  // bytes in the order red, green, blue, alpha
};

inline std::uint32_t ToPixel(Colour colour) {
    const auto byte = [](float channel) {
        return static_cast<std::uint32_t>((channel > 0 ? channel < 1 ? channel : 1 : 0) * 255 + 0.5f);
    };
    return byte(colour.r) | byte(colour.g) << 8 | byte(colour.b) << 16 | byte(colour.a) << 24;
}

}  // namespace engine
