/*
 * Runs an A* search whose steps are whole jumps along rows, columns and diagonals. Find takes the
 * candidate with the lowest estimate; Expand picks the directions worth following from it, Go and
 * Jump look for the next node that matters there, and Reach records its cost and predecessor and
 * makes it a candidate. The way is then read back from the goal over the predecessors.
 */
#include "engine/paths/PathSearch.h"

#include "engine/paths/PathGround.h"

#include <algorithm>
#include <cmath>

namespace engine {

const std::vector<int>& PathSearch::Find(const PathGround& where, int from, int to) {
    ground = &where;
    goal = to;
    goalColumn = to % where.columns;
    goalRow = to / where.columns;
    const std::size_t size = where.columns * where.rows;
    if (visits.size() < size) visits.resize(size, Visit{0, -1, 0, false});
    // Visits with an older number count as not made, so the array need not be cleared between
    // searches.
    ++search;
    candidates.clear();
    way.clear();

    Reach(from, -1);
    while (!candidates.empty()) {
        std::pop_heap(candidates.begin(), candidates.end());
        const int node = candidates.back().node;
        candidates.pop_back();
        if (node == goal) break;
        Visit& visit = visits[node];
        // A node that was reached again at a lower cost is in the heap twice; the copy that comes
        // up later is dropped here.
        if (visit.isDone) continue;
        visit.isDone = true;
        Expand(node);
    }
    if (visits[goal].search != search) return way;
    for (int node = goal; node >= 0; node = visits[node].from) way.push_back(node);
    std::reverse(way.begin(), way.end());
    return way;
}

// Goes on only where no other way is as short: straight on, and round the ends of what was passed.
void PathSearch::Expand(int node) {
    const int from = visits[node].from;
    // The start has no predecessor and thus no direction to keep to, so it looks in all eight.
    if (from < 0) {
        for (int right = -1; right <= 1; ++right)
            for (int up = -1; up <= 1; ++up)
                if (right || up) Go(node, right, up);
        return;
    }
    const auto sign = [](int number) { return (number > 0) - (number < 0); };
    const int column = node % ground->columns, row = node / ground->columns;
    const int right = sign(column - from % ground->columns), up = sign(row - from / ground->columns);
    Go(node, right, up);
    if (right && up) {
        Go(node, right, 0);
        Go(node, 0, up);
        return;
    }
    for (int side = -1; side <= 1; side += 2) {
        const int sideRight = up ? side : 0, sideUp = right ? side : 0;
        if (!IsFree(column + sideRight, row + sideUp)) continue;
        // Coming from the left to (5, 2) with (4, 3) blocked and (5, 3) free, an obstacle has just
        // ended above, so the ways up and up-right open here. Were (4, 3) free, a diagonal step
        // from (4, 2) would reach (5, 3) sooner.
        if (IsFree(column + sideRight - right, row + sideUp - up)) continue;
        Go(node, sideRight, sideUp);
        Go(node, sideRight + right, sideUp + up);
    }
}

void PathSearch::Go(int node, int right, int up) {
    const int reached = Jump(node % ground->columns, node / ground->columns, right, up);
    if (reached >= 0) Reach(reached, node);
}

int PathSearch::Jump(int column, int row, int right, int up) const {
    const auto alongRow = [&](int column, int row) {
        return ground->Rows().NextTurn(row, column, right, row == goalRow ? goalColumn : -1);
    };
    const auto alongColumn = [&](int column, int row) {
        return ground->Columns().NextTurn(column, row, up, column == goalColumn ? goalRow : -1);
    };
    const auto nodeAt = [&](int column, int row) { return row * ground->columns + column; };
    if (!up) {
        const int turn = alongRow(column, row);
        return turn < 0 ? -1 : nodeAt(turn, row);
    }
    if (!right) {
        const int turn = alongColumn(column, row);
        return turn < 0 ? -1 : nodeAt(column, turn);
    }
    // A diagonal step also needs both nodes beside it free, so that it cuts no corner.
    while (IsFree(column + right, row) && IsFree(column, row + up) && IsFree(column + right, row + up)) {
        column += right;
        row += up;
        // Stops where a straight run from here would find something, so that Expand can follow
        // that run from this node.
        if (nodeAt(column, row) == goal || alongRow(column, row) >= 0 || alongColumn(column, row) >= 0)
            return nodeAt(column, row);
    }
    return -1;
}

void PathSearch::Reach(int node, int from) {
    const float cost = from < 0 ? 0 : visits[from].cost + Estimate(from, node);
    Visit& visit = visits[node];
    // An equal cost is turned away too, which keeps the heap from filling with ways that gain
    // nothing.
    if (visit.search == search && visit.cost <= cost) return;
    visit = {cost, from, search, false};
    candidates.push_back({cost + Estimate(node, goal), node});
    std::push_heap(candidates.begin(), candidates.end());
}

// By steps to the eight neighbours.
float PathSearch::Estimate(int from, int to) const {
    const int across = std::abs(from % ground->columns - to % ground->columns);
    const int along = std::abs(from / ground->columns - to / ground->columns);
    // From (0, 0) to (5, 2) this is two diagonal steps and three straight ones: 5 + 0.414 * 2,
    // about 5.83.
    return static_cast<float>(std::max(across, along)) + 0.41421356f * static_cast<float>(std::min(across, along));
}

bool PathSearch::IsFree(int column, int row) const { return !ground->Rows().IsBlocked(row, column); }

}  // namespace engine
