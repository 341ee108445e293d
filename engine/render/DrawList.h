#pragma once
#include "engine/render/Drawable.h"

#include <span>
#include <vector>

namespace engine {

// What one camera shows, put in order from back to front: by rank, then by creation. A crowd brings ten thousand
// drawables, so the order is found by counting, and without going back to them.
class DrawList {
public:
    struct Item {
        std::uint64_t rank;  // in one number
        std::uint64_t serial;
        Drawable* drawable;
        const SceneObject* object;
    };

    void Clear() { items.clear(); }
    void Add(Drawable& drawable);
    std::span<const Item> InOrder();

private:
    void SortByByte(int shift);

    std::vector<Item> items, spare;
};

}  // namespace engine
