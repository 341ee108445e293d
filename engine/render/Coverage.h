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
    float At(int x, int y) const {
        return x < 0 || y < 0 || x >= width || y >= height ? 0 : shares[static_cast<std::size_t>(y * width + x)];
    }

    // The pixels that can be covered: from `left` and `top` to before `right` and `bottom`.
    struct Box {
        int left = 0, top = 0, right = 0, bottom = 0;
    };
    const Box& Covered() const { return covered; }

private:
    struct Crossing {
        int row;  // of several in a pixel
        float x;
        int winding;
    };
    int width, height;
    std::vector<Crossing> crossings;
    std::vector<float> shares;
    Box covered;
};

}  // namespace engine
