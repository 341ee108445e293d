#pragma once
#include "engine/core/Component.h"
#include "engine/core/Vector.h"

namespace engine {

// Tells the path graph which ground the colliders of its object take, by itself when it comes and goes. It remembers
// the ground it covered, so that this is freed when they have moved.
class PathObstacle : public Component {
public:
    // After the colliders were moved or switched. Applies with the graph's next flush.
    void UpdateGraph();

    void OnEnable() override { UpdateGraph(); }
    void OnDisable() override { UpdateGraph(); }

private:
    std::vector<Rect> covered;

    DESCRIBED
};

}  // namespace engine
