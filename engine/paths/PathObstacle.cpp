/*
 * Has the graph look again at the ground the object's colliders covered at the last update and at
 * what they cover now.
 */
#include "engine/paths/PathObstacle.h"

#include "engine/data/Fields.h"
#include "engine/paths/PathGraph.h"
#include "engine/physics/Collider.h"

namespace engine {

FIELDS(PathObstacle)
OPERATIONS(PathObstacle, UpdateGraph)

void PathObstacle::UpdateGraph() {
    const Ref<PathGraph> graph = PathGraph::SharedInstance;
    const auto update = [&] {
        for (const Rect& box : covered)
            if (graph) graph->Update(box);
    };
    // Must come before the boxes are replaced, or ground that was left would not be looked at
    // again.
    update();
    covered.clear();
    for (Ref<Collider> collider : object->GetAll<Collider>()) covered.push_back(collider->Bounds());
    update();
}

}  // namespace engine
