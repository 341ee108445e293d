#pragma once
#include "engine/core/Component.h"

namespace engine {

// An authored change of the path graph: a tag for the ground under the colliders of its object.
class PathArea : public Component {
public:
    int tag = 0;

    void Apply();  // with the graph's next flush

    DESCRIBED
};

}  // namespace engine
