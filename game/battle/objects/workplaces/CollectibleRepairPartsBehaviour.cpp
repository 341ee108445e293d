/*
 * Counts a repair part on the bus panel when the animation raises IncreaseRepairParts, not at the
 * moment the work ends. It also adds two marks to those that the fog hides.
 */
#include "game/battle/objects/workplaces/CollectibleRepairPartsBehaviour.h"

#include "engine/animation/GraphCheck.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"
#include "game/battle/control/hud/BaseCampUIBehaviour.h"

namespace GVLEngine {

DERIVED_FIELDS(CollectibleRepairPartsBehaviour, Collectible, lightGO, dashedCircleGO)
EVENTS(CollectibleRepairPartsBehaviour, IncreaseRepairParts)

static const engine::GraphCheck<CollectibleRepairPartsBehaviour> partGraph({.events = {"IncreaseRepairParts"}},
                                                                           &Collectible::animator);

void CollectibleRepairPartsBehaviour::IncreaseRepairParts() {
    if (const auto panel = BusPanel::SharedInstance) panel->IncreaseRepairParts();
}

void CollectibleRepairPartsBehaviour::MoveMarksTo(const char* layer) {
    // The base moves the sensor marks; the light and the dashed circle then follow to the same
    // layer.
    Collectible::MoveMarksTo(layer);
    SetLayer({lightGO, dashedCircleGO}, layer);
}

}  // namespace GVLEngine
