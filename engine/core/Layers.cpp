/*
 * Keeps the layer names in one list for the whole program, where a name's index is its layer
 * number and its bit in a mask.
 */
#include "engine/core/Layers.h"

#include "engine/core/Log.h"

#include <algorithm>

namespace engine {

namespace {
std::vector<std::string>& TheNames() {
    static std::vector<std::string> names{"Default"};
    return names;
}
}  // namespace

void Layers::SetNames(std::vector<std::string> names) {
    if (names.size() > most) Log::Error("there are more than 32 layers");
    // A mask has 32 bits, so names beyond the 32nd are dropped and `Find` doesn't know them.
    names.resize(std::min<std::size_t>(names.size(), most));
    TheNames() = std::move(names);
}

const std::vector<std::string>& Layers::Names() { return TheNames(); }

// Compares exactly, capitals included; of two equal names the first wins.
int Layers::Find(std::string_view name) {
    const auto& names = TheNames();
    for (std::size_t i = 0; i < names.size(); ++i)
        if (names[i] == name) return static_cast<int>(i);
    return -1;
}

unsigned Layers::Mask(std::initializer_list<std::string_view> names) {
    // Layers 0 and 3 give 1 + 8 = 9. When no name is known, the mask stays 0 and selects nothing.
    unsigned mask = 0;
    for (const std::string_view name : names) {
        const int layer = Find(name);
        if (layer < 0) Log::Error("there is no layer \"" + std::string(name) + '"');
        else mask |= 1u << layer;
    }
    return mask;
}

}  // namespace engine
