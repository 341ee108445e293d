/*
 * Answers with whole words of bits whether a straight stretch over the grid is free, and where a
 * walk along a line may next have to turn. All nodes start out blocked, and Set opens them one by
 * one. A border of one node on each side stays blocked as long as Set gets only nodes inside the
 * grid; the endless loops of the turn searches rely on it, as it is what stops them at the latest.
 */
#include "engine/paths/BitLines.h"

#include <algorithm>
#include <bit>
#include <cmath>

namespace engine {

namespace {

constexpr std::uint64_t all = ~std::uint64_t{0};

// The free nodes that have a blocked one just before them (or just after them), in one word of a line.
std::uint64_t FreeAfterBlocked(const std::uint64_t* line, int word) {
    const std::uint64_t before = word > 0 ? line[word - 1] >> 63 : 1;
    // With only bits 1 and 2 blocked, 0110 becomes 1100, and without 0110 that leaves 1000: the
    // free node just past them.
    return (line[word] << 1 | before) & ~line[word];
}
std::uint64_t FreeBeforeBlocked(const std::uint64_t* line, int word, int words) {
    const std::uint64_t after = word + 1 < words ? line[word + 1] << 63 : std::uint64_t{1} << 63;
    return (line[word] >> 1 | after) & ~line[word];
}

}  // namespace

// The two border bits count too: a length of 62 fits one word, 63 needs two. The size of bits uses
// words, so that must stay declared before it.
BitLines::BitLines(int lines, int length)
    : lines(lines), length(length), words((length + 2 + 63) / 64), bits((lines + 2) * words, all) {}

void BitLines::Set(int line, int at, bool blocked) {
    std::uint64_t& word = bits[(line + 1) * words + (at + 1) / 64];
    const std::uint64_t bit = std::uint64_t{1} << ((at + 1) % 64);
    word = blocked ? word | bit : word & ~bit;
}

bool BitLines::IsFree(int line, int from, int to) const {
    if (line < 0 || line >= lines || from < 0 || to >= length) return false;
    const std::uint64_t* word = Line(line);
    const int first = (from + 1) / 64, last = (to + 1) / 64;
    std::uint64_t mask = all << ((from + 1) % 64);
    for (int i = first; i < last; ++i, mask = all)
        if (word[i] & mask) return false;
    // Bits past the end are cut off: nodes 2 to 5 are bits 3 to 6, so the shift is by 57 and keeps
    // bits 0 to 6.
    return !(word[last] & mask & all >> (63 - (to + 1) % 64));
}

bool BitLines::IsClear(float fromLine, float fromAt, float toLine, float toAt) const {
    constexpr float margin = 1e-3f;  // far above rounding, far below what a unit could notice
    if (fromLine > toLine) {
        std::swap(fromLine, toLine);
        std::swap(fromAt, toAt);
    }
    const float height = toLine - fromLine;
    const auto crossing = [&](float line) {
        const float share = std::clamp((line - fromLine) / height, 0.f, 1.f);
        return fromAt + (toAt - fromAt) * share;
    };
    const auto node = [](float at) { return static_cast<int>(std::floor(at)); };
    for (int line = node(fromLine - margin); line <= node(toLine + margin); ++line) {
        float enter = fromAt, leave = toAt;
        if (height > margin) {
            enter = crossing(static_cast<float>(line) - margin);
            leave = crossing(static_cast<float>(line + 1) + margin);
        }
        if (enter > leave) std::swap(enter, leave);
        if (!IsFree(line, node(enter - margin), node(leave + margin))) return false;
    }
    return true;
}

int BitLines::NextTurnUp(int line, int from, int goal) const {
    const std::uint64_t *here = Line(line), *below = here - words, *above = here + words;
    int word = (from + 1) / 64;
    // Leaves out `from` itself. Two shifts, because one by 64 is undefined when `from` has the
    // last bit of its word.
    std::uint64_t mask = all << ((from + 1) % 64) << 1;
    while (true) {
        const std::uint64_t stops = (here[word] | FreeAfterBlocked(below, word) | FreeAfterBlocked(above, word)) & mask;
        if (stops) {
            // The lowest stop is the nearest, and the 1 taken off is the border bit. With only
            // node 4 blocked beside the line, a walk from 1 stops at bit 6, node 5.
            const int bit = std::countr_zero(stops), at = word * 64 + bit - 1;
            if (goal > from && goal <= at) return goal;
            return here[word] >> bit & 1 ? -1 : at;
        }
        ++word;
        mask = all;
    }
}

int BitLines::NextTurnDown(int line, int from, int goal) const {
    const std::uint64_t *here = Line(line), *below = here - words, *above = here + words;
    int word = (from + 1) / 64;
    std::uint64_t mask = (std::uint64_t{1} << ((from + 1) % 64)) - 1;
    while (true) {
        const std::uint64_t stops =
            (here[word] | FreeBeforeBlocked(below, word, words) | FreeBeforeBlocked(above, word, words)) & mask;
        if (stops) {
            // Going down, the highest stop is the nearest.
            const int bit = 63 - std::countl_zero(stops), at = word * 64 + bit - 1;
            if (goal >= 0 && goal < from && goal >= at) return goal;
            return here[word] >> bit & 1 ? -1 : at;
        }
        --word;
        mask = all;
    }
}

}  // namespace engine
