#include "engine/render/Coverage.h"

#include <algorithm>

namespace engine {

namespace {
constexpr int rowsInPixel = 6;
}

void Coverage::Add(std::span<const Vector2> outline) {
    // All run the same way round, so that overlapping ones never cancel each other.
    float area = 0;
    for (std::size_t i = 0; i < outline.size(); ++i) {
        const Vector2 a = outline[i], b = outline[(i + 1) % outline.size()];
        area += a.x * b.y - a.y * b.x;
    }
    for (std::size_t i = 0; i < outline.size(); ++i) {
        Vector2 a = outline[i], b = outline[(i + 1) % outline.size()];
        int winding = area > 0 ? 1 : -1;
        if (a.y > b.y) std::swap(a, b), winding = -winding;
        const auto firstBelow = [](float y) { return static_cast<int>(std::ceil(y * rowsInPixel - 0.5f)); };
        const int end = std::min(firstBelow(b.y), height * rowsInPixel);
        for (int row = std::max(firstBelow(a.y), 0); row < end; ++row) {
            const float y = (static_cast<float>(row) + 0.5f) / rowsInPixel;
            crossings.push_back({row, a.x + (b.x - a.x) * (y - a.y) / (b.y - a.y), winding});
        }
    }
}

void Coverage::AddStroke(std::span<const Vector2> path, float strokeWidth, bool closed) {
    const float radius = strokeWidth / 2;
    const std::size_t count = path.size();
    const auto way = [&](std::size_t from) { return (path[(from + 1) % count] - path[from % count]).Normalized(); };
    // The parts of a gentle bend are made longer until they meet; all other places get a disc.
    const auto reachAt = [&](std::size_t i) {
        if (!closed && (i == 0 || i + 1 == count)) return -1.0f;
        const float cosine = Dot(way(i + count - 1), way(i));
        return cosine > 0.85f ? radius * std::sqrt((1 - std::min(cosine, 1.0f)) / (1 + cosine)) : -1.0f;
    };
    std::vector<Vector2> disc(static_cast<std::size_t>(std::clamp(static_cast<int>(radius * 3), 8, 32)));
    for (std::size_t i = 0; i < count; ++i) {
        const Vector2 from = path[i];
        const float reach = reachAt(i);
        if (reach < 0) {
            for (std::size_t j = 0; j < disc.size(); ++j)
                disc[j] = from + Rotated({radius, 0}, 360.0f * static_cast<float>(j) / static_cast<float>(disc.size()));
            Add(disc);
        }
        if (i + 1 == count && !closed) break;
        const Vector2 along = way(i), side = Vector2{-along.y, along.x} * radius;
        const Vector2 start = from - along * std::max(reach, 0.0f);
        const Vector2 end = path[(i + 1) % count] + along * std::max(reachAt((i + 1) % count), 0.0f);
        const Vector2 part[] = {start + side, start - side, end - side, end + side};
        Add(part);
    }
}

void Coverage::Finish() {
    std::sort(crossings.begin(), crossings.end(), [](const Crossing& a, const Crossing& b) {
        return a.row != b.row ? a.row < b.row : a.x < b.x;
    });
    if (!crossings.empty()) {
        covered = {width, crossings.front().row / rowsInPixel, 0, crossings.back().row / rowsInPixel + 1};
        for (const Crossing& crossing : crossings) {
            covered.left = std::min(covered.left, static_cast<int>(std::max(crossing.x, 0.0f)));
            covered.right = std::clamp(static_cast<int>(crossing.x) + 1, covered.right, width);
        }
    }
    shares.assign(static_cast<std::size_t>(covered.Width() * covered.Height()), 0);
    int winding = 0;
    for (std::size_t i = 0; i + 1 < crossings.size(); ++i) {
        winding += crossings[i].winding;
        if (winding == 0) continue;
        const float from = std::clamp(crossings[i].x, 0.0f, static_cast<float>(width));
        const float to = std::clamp(crossings[i + 1].x, 0.0f, static_cast<float>(width));
        const int y = crossings[i].row / rowsInPixel;
        for (int x = static_cast<int>(from); static_cast<float>(x) < to; ++x) {
            const float left = std::max(from, static_cast<float>(x)), right = std::min(to, static_cast<float>(x + 1));
            shares[covered.IndexOf(x, y)] += (right - left) / rowsInPixel;
        }
    }
    crossings.clear();
}

// Averages in both directions, three times, which comes close to a bell.
void Coverage::Soften(int radius) {
    std::vector<float> line;
    const auto average = [&](std::size_t start, int count, int step) {
        line.assign(static_cast<std::size_t>(count), 0);
        float sum = 0;
        const auto at = [&](int i) {
            return i < 0 || i >= count ? 0 : shares[start + static_cast<std::size_t>(i * step)];
        };
        for (int i = -radius; i < count; ++i) {
            sum += at(i + radius) - at(i - radius - 1);
            if (i >= 0) line[static_cast<std::size_t>(i)] = sum / static_cast<float>(2 * radius + 1);
        }
        for (int i = 0; i < count; ++i)
            shares[start + static_cast<std::size_t>(i * step)] = line[static_cast<std::size_t>(i)];
    };
    Grow(3 * radius);
    const auto [left, top, right, bottom] = covered;
    for (int pass = 0; pass < 3; ++pass) {
        for (int y = top; y < bottom; ++y) average(covered.IndexOf(left, y), covered.Width(), 1);
        for (int x = left; x < right; ++x) average(covered.IndexOf(x, top), covered.Height(), covered.Width());
    }
}

void Coverage::Grow(int margin) {
    const Box grown{std::max(0, covered.left - margin), std::max(0, covered.top - margin),
                    std::min(width, covered.right + margin), std::min(height, covered.bottom + margin)};
    std::vector<float> moved(static_cast<std::size_t>(grown.Width() * grown.Height()));
    for (int y = covered.top; y < covered.bottom; ++y)
        for (int x = covered.left; x < covered.right; ++x) moved[grown.IndexOf(x, y)] = At(x, y);
    shares = std::move(moved);
    covered = grown;
}

}  // namespace engine
