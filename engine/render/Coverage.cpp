/*
 * Turns closed outlines into runs of equally covered pixels, row by row. Add cuts edges into
 * crossings with thin sample lines, and AddStroke builds a path out of boxes and discs that go
 * through Add as well. Finish groups the waiting crossings by pixel row, and FinishRow sweeps each
 * row into runs. Soften, KeepInside and KeepOutside rework finished runs, so they belong after
 * Finish, which drops the earlier ones. Whatever makes runs passes them through Append in reading
 * order.
 */
#include "engine/render/Coverage.h"

#include <algorithm>
#include <array>
#include <numeric>
#include <utility>

namespace engine {

namespace {

// Sampling is by lines only from top to bottom; along a line the exact x of each crossing counts.
constexpr int linesInPixel = 6;

// Shares of a box, in square cells.
struct Grid {
    int width, height;
    std::vector<float> shares = std::vector<float>(static_cast<std::size_t>(width * height));

    float* Row(int y) { return shares.data() + y * width; }

    // Each share becomes the mean of those above and below it within the radius.
    void AverageDown(int radius) {
        // The copy is needed because rows already overwritten are still subtracted when they leave
        // the window.
        const std::vector<float> before = shares;
        const float part = 1 / static_cast<float>(2 * radius + 1);
        std::vector<float> means(static_cast<std::size_t>(width));
        // Rows outside the grid add nothing but still count in the mean, so shares fade towards
        // the border.
        const auto add = [&](int y, float weight) {
            if (y < 0 || y >= height) return;
            for (int x = 0; x < width; ++x) means[x] += before[y * width + x] * weight;
        };
        // Starts early to fill the window before row 0 is written: with radius 2, the steps -2, -1
        // and 0 add rows 0, 1 and 2.
        for (int y = -radius; y < height; ++y) {
            add(y + radius, part);
            add(y - radius - 1, -part);
            if (y >= 0) std::ranges::copy(means, Row(y));
        }
    }
    // AverageDown works in one direction only; averaging across means swapping, averaging and
    // swapping back.
    void SwapAxes() {
        Grid swapped{height, width};
        for (int y = 0; y < height; ++y)
            for (int x = 0; x < width; ++x) swapped.Row(x)[y] = Row(y)[x];
        *this = std::move(swapped);
    }
};

}  // namespace

void Coverage::Add(std::span<const Vector2> outline) {
    if (outline.empty()) return;
    // All run the same way round, so that overlapping ones never cancel each other.
    float area = 0;
    // Starting from the last point closes the outline.
    Vector2 before = outline.back();
    for (const Vector2 point : outline) {
        // Twice the signed area; only its sign is used.
        area += before.x * point.y - before.y * point.x;
        before = point;
    }
    const auto firstBelow = [&](float y) { return CeilWithin(y * linesInPixel - 0.5f, 0, height * linesInPixel); };
    for (Vector2 b : outline) {
        Vector2 a = std::exchange(before, b);
        int winding = area > 0 ? 1 : -1;
        if (a.y > b.y) std::swap(a, b), winding = -winding;
        // A level edge has no usable slope, but both its ends give the same line, so the loop
        // below doesn't run.
        const float slope = (b.x - a.x) / (b.y - a.y);
        for (int line = firstBelow(a.y), end = firstBelow(b.y); line < end; ++line) {
            const float x = a.x + slope * ((static_cast<float>(line) + 0.5f) / linesInPixel - a.y);
            // Crossings left of the picture are kept at 0, since they still decide what is inside
            // further right.
            crossings.push_back({x > 0 ? std::min(x, static_cast<float>(width)) : 0, line, winding});
        }
    }
}

void Coverage::AddStroke(std::span<const Vector2> path, float strokeWidth, bool closed) {
    const float radius = strokeWidth / 2;
    const std::size_t count = path.size();
    // The direction of the part that starts at this point, wrapping round at the end.
    const auto way = [&](std::size_t from) { return (path[(from + 1) % count] - path[from % count]).Normalized(); };
    // The parts of a gentle bend are made longer until they meet; all other places get a disc.
    const auto reachAt = [&](std::size_t i) {
        // Below 0 asks for a disc, which also rounds both ends of an open path.
        if (!closed && (i == 0 || i + 1 == count)) return -1.0f;
        const float cosine = Dot(way(i + count - 1), way(i));
        // The radius times the tangent of half the bend: radius 10 and cosine 0.9 give about 2.3.
        // The limit of 1 keeps rounding errors from putting a negative number under the root.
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
        // An open path has one part fewer than points. This comes after the disc, so that the last
        // point still gets its own.
        if (i + 1 == count && !closed) break;
        const Vector2 along = way(i), side = Vector2{-along.y, along.x} * radius;
        const Vector2 start = from - along * std::max(reach, 0.0f);
        const Vector2 end = path[(i + 1) % count] + along * std::max(reachAt((i + 1) % count), 0.0f);
        const Vector2 part[] = {start + side, start - side, end - side, end + side};
        Add(part);
    }
}

void Coverage::Finish() {
    runs.clear();
    if (crossings.empty()) return;
    const auto [highest, lowest] = std::ranges::minmax(crossings, {}, &Crossing::line);
    const int top = highest.line / linesInPixel;
    const auto endOf = [&](const Crossing& crossing) -> int& { return rowEnds[crossing.line / linesInPixel - top]; };
    rowEnds.assign(static_cast<std::size_t>(lowest.line / linesInPixel - top + 1), 0);
    for (const Crossing& crossing : crossings) ++endOf(crossing);
    // Counts become starts, and placing the crossings moves each start on to its row's end: 2, 0,
    // 3 becomes 0, 2, 2 and then 2, 2, 5.
    std::exclusive_scan(rowEnds.begin(), rowEnds.end(), rowEnds.begin(), 0);
    // It only grows, so old crossings may lie behind the new ones; the row ends bound what is
    // read.
    if (byRow.size() < crossings.size()) byRow.resize(crossings.size());
    for (const Crossing& crossing : crossings) byRow[endOf(crossing)++] = crossing;
    crossings.clear();

    int y = top, start = 0;
    for (const int end : rowEnds) FinishRow(y++, {byRow.begin() + std::exchange(start, end), byRow.begin() + end});
}

// Sweeps from left to right, keeping how many of the row's sample lines are inside at the moment.
void Coverage::FinishRow(int y, std::span<Crossing> row) {
    std::sort(row.begin(), row.end(), [](const Crossing& a, const Crossing& b) { return a.x < b.x; });
    // Three of six lines give 128, all six give 256.
    const auto shareOf = [](float lines) { return static_cast<int>(lines * (float{whole} / linesInPixel) + 0.5f); };
    std::array<int, linesInPixel> windings{};
    float linesInside = 0;
    for (auto crossing = row.begin(); crossing != row.end() && crossing->x < static_cast<float>(width);) {
        const int x = static_cast<int>(crossing->x);
        const float right = static_cast<float>(x + 1);
        float covered = linesInside;
        for (; crossing != row.end() && crossing->x < right; ++crossing) {
            int& winding = windings[crossing->line % linesInPixel];
            const int before = std::exchange(winding, winding + crossing->winding);
            // Changes only when a winding leaves 0 or returns to it, so overlapping outlines count
            // once.
            const auto change = static_cast<float>((winding != 0) - (before != 0));
            linesInside += change;
            // A line entered at 4.25 adds 0.75 to pixel 4; if it is left again at 4.75, 0.25 is
            // taken off.
            covered += change * (right - crossing->x);
        }
        Append({y, x, x + 1, shareOf(covered)});
        // Up to the pixel of the next crossing nothing changes. If that is the very next pixel,
        // the run is empty and Append drops it.
        if (crossing != row.end()) Append({y, x + 1, static_cast<int>(crossing->x), shareOf(linesInside)});
    }
}

void Coverage::Append(Run run) {
    // A pixel that is in no run is therefore not covered.
    if (run.share <= 0 || run.from >= run.to) return;
    Run* last = runs.empty() ? nullptr : &runs.back();
    if (last && last->share == run.share && last->to == run.from && last->y == run.y) last->to = run.to;
    else runs.push_back(run);
}

// Averages in both directions, three times, which comes close to a bell. A wide one has no fine detail, so it is
// worked out in cells of several pixels.
void Coverage::Soften(int radius) {
    if (runs.empty()) return;
    // Three passes spread the shape by the radius each. Cells grow beyond one pixel from radius 9
    // on; radius 13 gives 3.
    const int reach = 3 * radius, cell = std::max(1, (2 * radius + 1) / 9);
    const int left = std::max(0, std::ranges::min(runs, {}, &Run::from).from - reach);
    const int right = std::min(width, std::ranges::max(runs, {}, &Run::to).to + reach);
    const int top = std::max(0, runs.front().y - reach), bottom = std::min(height, runs.back().y + 1 + reach);
    Grid grid{(right - left + cell - 1) / cell, (bottom - top + cell - 1) / cell};
    for (const Run& run : runs) {
        float* share = grid.Row((run.y - top) / cell) + (run.from - left) / cell;
        const float ofPixel = static_cast<float>(run.share) / static_cast<float>(cell * cell);
        // `end` is where the next cell begins: with `left` 0 and cells of 3, x = 4 gives 6.
        for (int x = run.from, end = x + cell - (x - left) % cell; x < run.to; x = end, end += cell)
            *share++ += ofPixel * static_cast<float>(std::min(end, run.to) - x);
    }
    for (int axis = 0; axis < 2; ++axis) {
        // The window in cells: radius 13 with cells of 3 gives 4 to each side, which is 9 cells or
        // 27 pixels.
        for (int pass = 0; pass < 3; ++pass) grid.AverageDown((2 * radius + 1) / cell / 2);
        grid.SwapAxes();
    }

    runs.clear();
    const float step = 1 / static_cast<float>(cell), middle = static_cast<float>(cell - 1) / 2;
    for (int y = top; y < bottom; ++y) {
        // Cell values belong to the cells' middles: with cells of 3, pixel row 1 lies at place 0
        // and row 4 at place 1.
        const float place = std::max(0.0f, (static_cast<float>(y - top) - middle) * step);
        const int row = static_cast<int>(place);
        const float *above = grid.Row(row), *below = grid.Row(std::min(row + 1, grid.height - 1));
        const auto shareAt = [&](int column) {
            column = std::clamp(column, 0, grid.width - 1);
            // The half makes the later cut to a whole number round.
            return Lerp(above[column], below[column], place - static_cast<float>(row)) + 0.5f;
        };
        // From the middle of each cell to that of the next.
        for (int column = -1, x = left + cell / 2 - cell; x < right; ++column, x += cell)
            AppendRamp(y, std::max(x, left), std::min(x + cell, right), shareAt(column), shareAt(column + 1));
    }
}

void Coverage::AppendRamp(int y, int from, int to, float share, float next) {
    if (static_cast<int>(share) == static_cast<int>(next)) return Append({y, from, to, static_cast<int>(share)});
    const float step = (next - share) / static_cast<float>(to - from);
    for (int x = from; x < to; ++x, share += step) Append({y, x, x + 1, static_cast<int>(share)});
}

void Coverage::KeepInside(const Coverage& other) { Multiply(other, 0, false); }
void Coverage::KeepOutside(const Coverage& other, int shift) { Multiply(other, shift, true); }

// Walks both lists once, side by side, which relies on both being in reading order.
void Coverage::Multiply(const Coverage& other, int shift, bool isInverted) {
    auto next = other.runs.begin();
    for (const Run& run : std::exchange(runs, {})) {
        const int y = run.y + shift;
        for (int x = run.from + shift, end = run.to + shift; x < end;) {
            while (next != other.runs.end() && std::pair(next->y, next->to) <= std::pair(y, x)) ++next;
            const bool isInRow = next != other.runs.end() && next->y == y, isMet = isInRow && next->from <= x;
            // A piece ends where the other coverage changes: a run from 2 to 10 over one from 5 to
            // 7 splits at 5 and 7.
            const int to = std::min(end, isMet ? next->to : isInRow ? next->from : end);
            const int share = isMet ? next->share : 0;
            // Half of a half gives 128 * 128 / 256 = 64. The shift is taken off again, so the
            // shape itself stays in place.
            Append({run.y, x - shift, to - shift, run.share * (isInverted ? whole - share : share) / whole});
            x = to;
        }
    }
}

}  // namespace engine
