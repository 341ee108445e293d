#include "engine/render/DrawList.h"

#include <algorithm>
#include <array>
#include <bit>
#include <numeric>

namespace engine {

// A rank as one number: 8 bits of layer, 24 of order, and the nearness, with its bits turned to rise as it does.
void DrawList::Add(Drawable& drawable) {
    const auto [layer, order, nearness] = drawable.DrawingRank();
    constexpr int orders = 1 << 24;
    const auto bits = std::bit_cast<std::uint32_t>(nearness + 0.0f);  // which makes -0 a 0
    const std::uint32_t rising = bits >> 31 ? ~bits : bits | 1u << 31;
    const auto place = static_cast<std::uint64_t>(std::clamp(order, -orders / 2, orders / 2 - 1) + orders / 2);
    items.push_back({static_cast<std::uint64_t>(layer) << 56 | place << 32 | rising, drawable.Serial(), &drawable,
                     drawable.object});
}

std::span<const DrawList::Item> DrawList::InOrder() {
    std::uint64_t differing = 0;
    for (const Item& item : items) differing |= item.rank ^ items.front().rank;
    for (int shift = 0; shift < 64; shift += 8)
        if (differing >> shift & 255) SortByByte(shift);
    for (auto first = items.begin(); first != items.end();) {
        const auto end = std::find_if(first, items.end(), [&](const Item& item) { return item.rank != first->rank; });
        const auto isOlder = [](const Item& a, const Item& b) { return a.serial < b.serial; };
        if (!std::is_sorted(first, end, isOlder)) std::sort(first, end, isOlder);
        first = end;
    }
    return items;
}

// Keeps the order of those that are equal in it.
void DrawList::SortByByte(int shift) {
    std::array<std::uint32_t, 256> places{};
    for (const Item& item : items) ++places[item.rank >> shift & 255];
    std::exclusive_scan(places.begin(), places.end(), places.begin(), 0u);
    spare.resize(items.size());
    for (const Item& item : items) spare[places[item.rank >> shift & 255]++] = item;
    items.swap(spare);
}

}  // namespace engine
