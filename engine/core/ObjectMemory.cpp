#include "engine/core/ObjectMemory.h"

#include <algorithm>
#include <map>
#include <vector>

namespace engine {

namespace {

// The sanitizer watches only the ordinary heap.
constexpr bool isWatched = __has_feature(address_sanitizer);

// Places of one size. They are used again, but never freed.
struct Shelf {
    // Stands before each place.
    struct alignas(std::max_align_t) Label {
        Shelf* shelf;
    };

    void Grow(std::size_t size) {
        const std::size_t stride = 1 + (size + sizeof(Label) - 1) / sizeof(Label);
        const std::size_t more = std::clamp<std::size_t>(places, 4, 256);
        Label* const row = new Label[more * stride];
        for (std::size_t i = more; i-- > 0;) vacant.push_back(row + i * stride);
        places += more;
    }

    std::vector<Label*> vacant;  // the last is taken first
    std::size_t places = 0;
};

Shelf& ShelfFor(std::size_t size, std::string_view name) {
    constexpr std::size_t mostOfASize = 128;  // names share them, so that what one scene leaves serves the next
    static auto& shelves = *new std::map<std::pair<std::size_t, std::size_t>, Shelf>;
    return shelves[{size, std::hash<std::string_view>()(name) % mostOfASize}];
}

}  // namespace

void* ObjectMemory::Take(std::size_t size, std::string_view name) {
    if (isWatched) return ::operator new(size);
    Shelf& shelf = ShelfFor(size, name);
    if (shelf.vacant.empty()) shelf.Grow(size);
    Shelf::Label* const label = shelf.vacant.back();
    shelf.vacant.pop_back();
    label->shelf = &shelf;
    return label + 1;
}

void ObjectMemory::GiveBack(void* memory) {
    if (isWatched) return ::operator delete(memory);
    Shelf::Label* const label = static_cast<Shelf::Label*>(memory) - 1;
    label->shelf->vacant.push_back(label);
}

}  // namespace engine
