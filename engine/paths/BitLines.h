#pragma once
#include <cstdint>
#include <vector>

namespace engine {

// A bit for each node of a grid, line by line, so that 64 nodes are looked at in one step. Set: blocked. Everything
// around the grid is blocked too, and can be asked about one node beyond the border.
class BitLines {
public:
    BitLines(int lines, int length);

    bool IsBlocked(int line, int at) const { return Line(line)[(at + 1) / 64] >> ((at + 1) % 64) & 1; }
    void Set(int line, int at, bool blocked);

    // The straight stretch between two points, touched corners included. Coordinates count in nodes.
    bool IsClear(float fromLine, float fromAt, float toLine, float toAt) const;

    // The next place on the way along a line where a shortest way may turn: just past the end of something beside the
    // line, or `goal`. -1 when there is none before the line is blocked.
    int NextTurn(int line, int from, int direction, int goal) const {
        return direction > 0 ? NextTurnUp(line, from, goal) : NextTurnDown(line, from, goal);
    }

private:
    const std::uint64_t* Line(int line) const { return &bits[(line + 1) * words]; }
    bool IsFree(int line, int from, int to) const;
    int NextTurnUp(int line, int from, int goal) const;
    int NextTurnDown(int line, int from, int goal) const;

    int lines, length, words;
    std::vector<std::uint64_t> bits;
};

}  // namespace engine
