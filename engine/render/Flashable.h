#pragma once
#include "engine/core/Vector.h"

namespace engine {

// Something visible that can be covered with one colour for a moment, as by a hit. Sprites and images are.
class Flashable {
public:
    virtual ~Flashable() = default;
    Colour flashColour;
    float flashAmount = 0;  // 1 hides the picture's own colours
};

}  // namespace engine
