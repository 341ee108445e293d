/*
 * Empties an air-dropped crate: the clip's `GiveContent` event shakes the ground and scatters the
 * content over walkable nodes. Unlike `CrateBehaviour`, it does not ask what the squad can reach,
 * so it needs no team.
 */
#include "game/battle/objects/supplies/CrateContentBehaviour.h"

#include "engine/animation/GraphCheck.h"
#include "engine/data/Fields.h"
#include "engine/paths/PathGraph.h"
#include "game/battle/Effects.h"

namespace GVLEngine {

FIELDS(CrateContentBehaviour, dropDistance, crateContentType, content)
EVENTS(CrateContentBehaviour, GiveContent, Shake)

static const engine::GraphCheck<CrateContentBehaviour> dropCrateGraph({.events = {"GiveContent"}});

void CrateContentBehaviour::GiveContent() {
    Shake();
    Scatter(*this, content, dropDistance,
            [](PathGraph& graph, Vector2 point) { return graph.Nearest(point, {.walkableOnly = true}); });
}

void CrateContentBehaviour::Shake() { ShakeGround(); }

}  // namespace GVLEngine
