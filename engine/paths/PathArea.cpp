/*
 * Queues its tag for the ground under each collider of its object; without a path graph nothing
 * happens.
 */
#include "engine/paths/PathArea.h"

#include "engine/data/Fields.h"
#include "engine/paths/PathGraph.h"
#include "engine/physics/Collider.h"

namespace engine {

FIELDS(PathArea, tag)
OPERATIONS(PathArea, Apply)

void PathArea::Apply() {
    if (!PathGraph::SharedInstance) return;
    for (Ref<Collider> collider : object->GetAll<Collider>()) PathGraph::SharedInstance->SetTag(*collider, tag);
}

}  // namespace engine
