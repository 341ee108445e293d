/*
 * Opens or blocks the ground at an obstacle by switching its colliders and then bringing the path
 * graph up to date. The order matters: the colliders change first, then the obstacle updates the
 * graph, and the flush comes last, so that the graph reflects the new state.
 */
#include "game/battle/objects/common/Ground.h"

#include "engine/core/SceneObject.h"
#include "engine/paths/PathGraph.h"
#include "engine/paths/PathObstacle.h"
#include "engine/physics/Collider.h"

namespace GVLEngine {

static void SetBlocking(Ref<SceneObject> obstacle, bool blocks) {
    if (!obstacle) return;
    // Triggers only sense and do not block, so they keep their state.
    for (const Ref<Collider> collider : obstacle->GetAll<Collider>())
        if (!collider->trigger) collider->SetEnabled(blocks);
    if (const Ref<engine::PathObstacle> ground = obstacle->Get<engine::PathObstacle>()) ground->UpdateGraph();
    if (const Ref<PathGraph> graph = PathGraph::SharedInstance) graph->Flush();
}

void OpenGround(Ref<SceneObject> obstacle) { SetBlocking(obstacle, false); }
void BlockGround(Ref<SceneObject> obstacle) { SetBlocking(obstacle, true); }

}  // namespace GVLEngine
