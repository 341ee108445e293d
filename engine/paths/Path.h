#pragma once
#include "engine/core/Vector.h"

#include <string>
#include <vector>

namespace engine {

// A way over the ground. A goal that can't be reached gives the way to the reachable node nearest to it.
struct Path {
    std::vector<Vector2> points;  // its corners, with start and end
    float length = 0;
    bool failed = false;  // there is no way at all, not even a partial one
    std::string errorText;

    // Points along the way, at most this far apart, with rounded corners: for what is drawn along it.
    std::vector<Vector2> Smoothed(float spacing = 2) const;
};

}  // namespace engine
