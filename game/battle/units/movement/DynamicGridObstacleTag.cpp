/*
 * Keeps the tags of the path graph in step with a box collider that moves. The area it covered
 * last goes back to 0, and the area it covers now gets hologramTag; with permanentUpdate on this
 * happens in each frame. FinalizeUpdateGraph writes barricadeAreaTag over the place where the
 * collider stands when it is called.
 */
#include "game/battle/units/movement/DynamicGridObstacleTag.h"

#include "engine/data/Fields.h"
#include "engine/paths/PathGraph.h"
#include "engine/physics/Collider.h"

namespace GVLEngine::Entity::Tools {

FIELDS(DynamicGridObstacleTag, boxCollider2D, permanentUpdate, hologramTag, barricadeAreaTag, updateTime)
OPERATIONS(DynamicGridObstacleTag, FinalizeUpdateGraph)
EVENTS(DynamicGridObstacleTag, FinalizeUpdateGraph)

void DynamicGridObstacleTag::OnFirstFrame() {
    if (boxCollider2D) currentBounds = prevBounds = boxCollider2D->Bounds();
}

void DynamicGridObstacleTag::OnFrame() {
    if (permanentUpdate) DoUpdateGraphs();
}

void DynamicGridObstacleTag::DoUpdateGraphs() {
    const Ref<PathGraph> graph = PathGraph::SharedInstance;
    if (!graph || !boxCollider2D) return;
    // The old area is cleared before the new one is tagged. After a small move the two overlap,
    // and clearing last would wipe part of the new tag.
    graph->SetTag(prevBounds, 0);
    currentBounds = boxCollider2D->Bounds();
    graph->SetTag(currentBounds, hologramTag);
    graph->Flush();
    prevBounds = currentBounds;
}

void DynamicGridObstacleTag::FinalizeUpdateGraph() {
    if (!boxCollider2D) return;
    currentBounds = boxCollider2D->Bounds();
    if (const Ref<PathGraph> graph = PathGraph::SharedInstance) graph->SetTag(currentBounds, barricadeAreaTag);
}

}  // namespace GVLEngine::Entity::Tools
