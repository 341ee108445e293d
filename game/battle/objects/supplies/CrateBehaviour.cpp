/*
 * Scatters a crate's content over a circle of `dropDistance` and accepts just those points that
 * the squad can reach. Without a team each point is refused, so everything lands on the crate
 * itself.
 */
#include "game/battle/objects/supplies/CrateBehaviour.h"

#include "engine/data/Fields.h"
#include "engine/paths/PathGraph.h"
#include "game/battle/control/squad/TeamController.h"

namespace GVLEngine {

using PlayState::Management::Team::TeamController;

DERIVED_FIELDS(CrateBehaviour, Crate, crateContentType, content)

void CrateBehaviour::GiveContent() {
    Scatter(*this, content, dropDistance, [](PathGraph& graph, Vector2 point) {
        const Ref<TeamController> team = TeamController::SharedInstance;
        return team && team->IsPositionReachable(point) ? graph.Nearest(point, {.walkableOnly = true}) : PathNode{};
    });
}

}  // namespace GVLEngine
