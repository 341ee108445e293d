#pragma once
#include <cstdint>
#include <string>

namespace engine {

// The game's one stream of random numbers.
class Random {
public:
    static void Seed(std::uint64_t seed);
    static int Int(int from, int below);          // `below` is never drawn; an empty range gives `from`
    static float Float(float from, float to);     // both ends can be drawn
    static float Share() { return Float(0, 1); }  // 0 to 1
    // 36 characters, lower case. A stream of its own: new identifiers never shift the game's draws.
    static std::string NewGuid();
    static void SeedGuids(std::uint64_t seed);  // for tests that replay; no game may, or identifiers would repeat
};

}  // namespace engine
