/*
 * Measures PathSearch against a plain search that is slow but easy to follow. On random grounds
 * with 0 to 45 percent of the nodes blocked, PlainCosts finds the cost from one start to all
 * nodes. PathSearch has to find ways of the same length, and none exactly where the plain search
 * arrives nowhere. Its ways may leave out nodes between two turns, so each stretch is also checked
 * for being clear.
 */
#include "engine/core/Random.h"
#include "engine/paths/PathGround.h"
#include "engine/paths/PathSearch.h"

#include <gtest/gtest.h>

#include <cmath>
#include <queue>

using namespace engine;

namespace {

constexpr int columns = 130, rows = 70;  // lines longer than a word, and not a whole number of them

// Step by step to all eight neighbours, never across a corner.
std::vector<float> PlainCosts(const PathGround& ground, int from) {
    std::vector<float> costs(columns * rows, INFINITY);
    // The queue hands out its largest entry first, so costs go in negated to get the cheapest.
    std::priority_queue<std::pair<float, int>> open;
    open.push({0, from});
    costs[from] = 0;
    const auto isFree = [&](int column, int row) {
        return column >= 0 && row >= 0 && column < columns && row < rows && ground.IsFree(row * columns + column);
    };
    while (!open.empty()) {
        const auto [cost, node] = open.top();
        open.pop();
        // A node is queued again when a cheaper way to it turns up; the older, dearer entry is
        // dropped here.
        if (-cost > costs[node]) continue;
        const int column = node % columns, row = node / columns;
        for (int right = -1; right <= 1; ++right) {
            for (int up = -1; up <= 1; ++up) {
                // A diagonal step needs both nodes beside it to be free.
                if (!isFree(column + right, row) || !isFree(column, row + up)) continue;
                if (!isFree(column + right, row + up)) continue;
                const int next = node + up * columns + right;
                const float reached = -cost + std::hypot(static_cast<float>(right), static_cast<float>(up));
                if (reached >= costs[next]) continue;
                costs[next] = reached;
                open.push({-reached, next});
            }
        }
    }
    return costs;
}

Vector2 Middle(int node) {
    return {static_cast<float>(node % columns) + 0.5f, static_cast<float>(node / columns) + 0.5f};
}

TEST(PathSearchTest, FindsShortestWaysAndKnowsWhereThereAreNone) {
    Random::Seed(1);
    PathSearch search;
    for (int blockedPercent = 0; blockedPercent <= 45; blockedPercent += 3) {
        PathGround ground(columns, rows, 1);
        // The numbers run from 0 to 99, so at 0 percent nothing is blocked.
        for (int node = 0; node < columns * rows; ++node) ground.SetFree(node, Random::Int(0, 100) >= blockedPercent);
        const int from = Random::Int(0, columns * rows);
        if (!ground.IsFree(from)) continue;
        const std::vector<float> costs = PlainCosts(ground, from);
        for (int i = 0; i < 50; ++i) {
            const int to = Random::Int(0, columns * rows);
            // Asked before blocked goals are skipped, so a blocked node must not share the zone of
            // a free one either.
            ASSERT_EQ(ground.ZoneOf(from) == ground.ZoneOf(to), costs[to] < INFINITY);
            if (!ground.IsFree(to)) continue;
            float length = 0;
            const std::vector<int>& way = search.Find(ground, from, to);
            ASSERT_EQ(way.empty(), costs[to] == INFINITY) << blockedPercent;
            for (std::size_t at = 1; at < way.size(); ++at) {
                ASSERT_TRUE(ground.IsClear(Middle(way[at - 1]), Middle(way[at])));
                length += Distance(Middle(way[at - 1]), Middle(way[at]));
            }
            if (!way.empty()) ASSERT_NEAR(length, costs[to], 0.01f) << blockedPercent;
        }
    }
}

}  // namespace
