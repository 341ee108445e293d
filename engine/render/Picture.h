#pragma once
#include "engine/content/Record.h"
#include "engine/core/Vector.h"
#include "engine/data/Described.h"

namespace engine {

// A small authored drawing, drawn sharply at every size.
class Picture : public Record {
public:
    Vector2 size{1, 1};  // in world units
    float border = 0;    // corners and edges of this width keep their size when the picture is stretched
    DESCRIBED
};

}  // namespace engine
