/*
 * Draws the game's numbers and its identifiers from two separate generator states, both seeded
 * from the system's random device at program start, until a call sets one to a fixed seed and so
 * makes its draws repeatable.
 */
#include "engine/core/Random.h"

#include <cstdio>
#include <random>

namespace engine {

namespace {

// splitmix64: small, well mixed, and the same on every platform, which the standard's distributions are not.
struct Stream {
    std::uint64_t state;

    std::uint64_t Next() {
        std::uint64_t z = state += 0x9e3779b97f4a7c15;
        z = (z ^ (z >> 30)) * 0xbf58476d1ce4e5b9;
        z = (z ^ (z >> 27)) * 0x94d049bb133111eb;
        return z ^ (z >> 31);
    }
};

std::uint64_t Entropy() {
    std::random_device device;
    return (std::uint64_t{device()} << 32) | device();
}

Stream game{Entropy()};
Stream guids{Entropy()};

}  // namespace

void Random::Seed(std::uint64_t seed) { game.state = seed; }

void Random::SeedGuids(std::uint64_t seed) { guids.state = seed; }

int Random::Int(int from, int below) {
    if (below <= from) return from;
    const std::uint64_t count = static_cast<std::uint64_t>(std::int64_t{below} - from);
    // Scales the upper 32 bits to the range: for Int(1, 7) the count is 6, and a draw of
    // 0x80000000 gives 3, so 4.
    return static_cast<int>(from + static_cast<std::int64_t>((game.Next() >> 32) * count >> 32));
}

float Random::Float(float from, float to) {
    constexpr std::uint32_t steps = (1u << 24) - 1;
    // A float holds 24 bits exactly, so the largest draw divides to exactly 1.
    const float share = static_cast<float>(game.Next() >> 40) / static_cast<float>(steps);
    return from + (to - from) * share;
}

std::string Random::NewGuid() {
    // Version 4: the third group starts with 4, the fourth with 8, 9, a or b.
    const std::uint64_t high = (guids.Next() & ~0xf000ull) | 0x4000;
    const std::uint64_t low = (guids.Next() & ~(3ull << 62)) | (2ull << 62);
    char text[40];
    std::snprintf(text, sizeof text, "%08x-%04x-%04x-%04x-%012llx", static_cast<unsigned>(high >> 32),
                  static_cast<unsigned>(high >> 16 & 0xffff), static_cast<unsigned>(high & 0xffff),
                  static_cast<unsigned>(low >> 48), static_cast<unsigned long long>(low & 0xffffffffffff));
    return text;
}

}  // namespace engine
