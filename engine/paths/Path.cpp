/*
 * Cuts each stretch of the path into equal parts, then pulls the inner points towards their
 * neighbours to round the corners.
 */
#include "engine/paths/Path.h"

#include <algorithm>
#include <cmath>

namespace engine {

std::vector<Vector2> Path::Smoothed(float spacing) const {
    std::vector<Vector2> way;
    for (std::size_t i = 0; i + 1 < points.size(); ++i) {
        // A stretch of 5 at spacing 2 gives 3 parts; one of length 0 still gives 1.
        const int parts = std::max(1, static_cast<int>(std::ceil(Distance(points[i], points[i + 1]) / spacing)));
        for (int part = 0; part < parts; ++part)
            way.push_back(Lerp(points[i], points[i + 1], static_cast<float>(part) / static_cast<float>(parts)));
    }
    if (!points.empty()) way.push_back(points.back());
    constexpr int rounds = 2;
    for (int round = 0; round < rounds; ++round) {
        // Read from a copy, so that no point is pulled by one already moved in this round.
        const std::vector<Vector2> before = way;
        for (std::size_t i = 1; i + 1 < way.size(); ++i)
            way[i] = Lerp(before[i], (before[i - 1] + before[i + 1]) / 2, 0.5f);
    }
    return way;
}

}  // namespace engine
