#pragma once
#include "engine/core/Vector.h"

#include <span>
#include <vector>

namespace engine {

// How much of each pixel is covered by the union of some closed outlines. Rows run from the top, y down.
class Coverage {
public:
    Coverage(int width, int height) : width(width), height(height) {}

    void Add(std::span<const Vector2> outline);
    void AddStroke(std::span<const Vector2> path, float strokeWidth, bool closed);
    void Finish();
    void Soften(int radius);
    float At(int x, int y) const { return covered.Contains(x, y) ? shares[covered.IndexOf(x, y)] : 0; }

    // The pixels that can be covered: from `left` and `top` to before `right` and `bottom`.
    struct Box {
        int left = 0, top = 0, right = 0, bottom = 0;

        int Width() const { return right - left; }
        int Height() const { return bottom - top; }
        bool Contains(int x, int y) const { return x >= left && x < right && y >= top && y < bottom; }
        std::size_t IndexOf(int x, int y) const { return static_cast<std::size_t>((y - top) * Width() + x - left); }
    };
    const Box& Covered() const { return covered; }

private:
    struct Crossing {
        int row;  // of several in a pixel
        float x;
        int winding;
    };
    void Grow(int margin);

    int width, height;
    std::vector<Crossing> crossings;
    std::vector<float> shares;  // of the covered box only: a large picture has many small shapes
    Box covered;
};

}  // namespace engine
