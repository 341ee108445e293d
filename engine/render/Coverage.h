#pragma once
#include "engine/core/Vector.h"

#include <span>
#include <vector>

namespace engine {

// How much of each pixel is covered by the union of some closed outlines. Rows run from the top, y down.
// It is kept as runs of equal pixels, so a shape costs by the length of its edge, not by its area.
class Coverage {
public:
    static constexpr int whole = 256;
    struct Run {
        int y, from, to;  // `to` is the first pixel after it
        int share;        // above 0, up to `whole`
    };

    Coverage(int width, int height) : width(width), height(height) {}

    void Add(std::span<const Vector2> outline);
    void AddStroke(std::span<const Vector2> path, float strokeWidth, bool closed);
    // Makes the runs of what was added since the last time, in place of those before.
    void Finish();

    void Soften(int radius);
    void KeepInside(const Coverage& other);
    void KeepOutside(const Coverage& other, int shift);  // of the other one, moved that far up and to the left

    const std::vector<Run>& Runs() const { return runs; }  // in the order of reading

private:
    struct Crossing {
        float x;
        int line;  // several lie in a row of pixels
        int winding;
    };
    void FinishRow(int y, std::span<Crossing> row);
    void Append(Run run);
    void AppendRamp(int y, int from, int to, float share, float next);
    void Multiply(const Coverage& other, int shift, bool isInverted);

    int width, height;
    std::vector<Crossing> crossings, byRow;
    std::vector<int> rowEnds;
    std::vector<Run> runs;
};

// The first whole number from `value` on, kept between the limits whatever the value is.
inline int CeilWithin(float value, int least, int most) {
    if (!(value > static_cast<float>(least))) return least;
    if (value >= static_cast<float>(most)) return most;
    const int cut = static_cast<int>(value);
    return cut + (static_cast<float>(cut) < value);
}

}  // namespace engine
