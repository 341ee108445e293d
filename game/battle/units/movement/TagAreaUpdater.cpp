/*
 * Writes areaTag into the path graph over the bounds of a box collider, and sets that area back to
 * 0 on request. With updateMode on, OnFrame repeats the tagging by a timer; with it off, the tag
 * changes only when RefreshTagArea or ResetTagArea is called.
 */
#include "game/battle/units/movement/TagAreaUpdater.h"

#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/paths/PathGraph.h"
#include "engine/physics/Collider.h"

namespace GVLEngine::Entity::Tools {

FIELDS(TagAreaUpdater, boxCollider2D, areaTag, updateMode, refreshTime)
OPERATIONS(TagAreaUpdater, RefreshTagArea, ResetTagArea)
EVENTS(TagAreaUpdater, RefreshTagArea, ResetTagArea)

void TagAreaUpdater::OnFirstFrame() {
    if (boxCollider2D) bounds = boxCollider2D->Bounds();
}

void TagAreaUpdater::OnFrame() {
    if (!updateMode) return;
    // The test comes before the frame's time is added. With a refreshTime of 0.25 and frames of
    // 0.1, the timer reads 0, 0.1, 0.2 and 0.3, so the fourth frame is the first to refresh.
    if (refreshElapsed >= refreshTime) {
        RefreshTagArea();
        refreshElapsed = 0;
    }
    refreshElapsed += Time::UnscaledFrame();
}

void TagAreaUpdater::RefreshTagArea() {
    if (!boxCollider2D) return;
    bounds = boxCollider2D->Bounds();
    if (const Ref<PathGraph> graph = PathGraph::SharedInstance) graph->SetTag(bounds, areaTag);
}

void TagAreaUpdater::ResetTagArea() {
    if (!boxCollider2D) return;
    bounds = boxCollider2D->Bounds();
    const Ref<PathGraph> graph = PathGraph::SharedInstance;
    if (!graph) return;
    graph->SetTag(bounds, 0);
    graph->Flush();
}

}  // namespace GVLEngine::Entity::Tools
