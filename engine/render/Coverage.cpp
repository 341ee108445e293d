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
    const int corners = std::clamp(static_cast<int>(radius * 3), 8, 32);
    std::vector<Vector2> round(static_cast<std::size_t>(corners));
    for (std::size_t i = 0; i < path.size(); ++i) {
        const Vector2 from = path[i];
        for (int j = 0; j < corners; ++j)
            round[static_cast<std::size_t>(j)] = from + Rotated({radius, 0}, 360.0f * static_cast<float>(j) / static_cast<float>(corners));
        Add(round);
        if (i + 1 == path.size() && !closed) break;
        const Vector2 to = path[(i + 1) % path.size()], along = (to - from).Normalized() * radius;
        const Vector2 side{-along.y, along.x}, quad[] = {from + side, from - side, to - side, to + side};
        Add(quad);
    }
}

void Coverage::Finish() {
    shares.assign(static_cast<std::size_t>(width * height), 0);
    std::sort(crossings.begin(), crossings.end(), [](const Crossing& a, const Crossing& b) {
        return a.row != b.row ? a.row < b.row : a.x < b.x;
    });
    int winding = 0;
    for (std::size_t i = 0; i + 1 < crossings.size(); ++i) {
        winding += crossings[i].winding;
        if (winding == 0) continue;
        const float from = std::clamp(crossings[i].x, 0.0f, static_cast<float>(width));
        const float to = std::clamp(crossings[i + 1].x, 0.0f, static_cast<float>(width));
        float* row = &shares[static_cast<std::size_t>(crossings[i].row / rowsInPixel * width)];
        for (int x = static_cast<int>(from); static_cast<float>(x) < to; ++x) {
            const float left = std::max(from, static_cast<float>(x)), right = std::min(to, static_cast<float>(x + 1));
            row[x] += (right - left) / rowsInPixel;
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
        const auto at = [&](int i) { return i < 0 || i >= count ? 0 : shares[start + static_cast<std::size_t>(i * step)]; };
        for (int i = -radius; i < count; ++i) {
            sum += at(i + radius) - at(i - radius - 1);
            if (i >= 0) line[static_cast<std::size_t>(i)] = sum / static_cast<float>(2 * radius + 1);
        }
        for (int i = 0; i < count; ++i) shares[start + static_cast<std::size_t>(i * step)] = line[static_cast<std::size_t>(i)];
    };
    for (int pass = 0; pass < 3; ++pass) {
        for (int y = 0; y < height; ++y) average(static_cast<std::size_t>(y * width), width, 1);
        for (int x = 0; x < width; ++x) average(static_cast<std::size_t>(x), height, width);
    }
}

}  // namespace engine
