/*
 * Ties the look of a lingering area to the game's pause, and removes it together with the hazard
 * that laid it.
 */
#include "game/battle/objects/hazards/FreezingArea.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/animation/GraphCheck.h"
#include "engine/content/Companions.h"
#include "engine/data/Fields.h"
#include "game/battle/objects/common/PausableObject.h"

namespace GVLEngine {

FIELDS(FreezingArea, animator, pausableObject)
COMPANIONS(FreezingArea, pausableObject)
EVENTS(FreezingArea, DestroyThisAndParent)

static const engine::GraphCheck<FreezingArea> areaGraph({.triggers = {"FadeOut"}, .events = {"DestroyThisAndParent"}},
                                                        &FreezingArea::animator);

void FreezingArea::OnFrame() {
    // A speed of 0 holds the clip where it is, so a fade-out cannot run to its end during a pause.
    if (pausableObject) animator->speed = pausableObject->isPaused ? 0 : 1;
}

// LingeringHazard sets parentGO when it lands and leaves the removal of its own object to this
// method.
void FreezingArea::DestroyThisAndParent() {
    Destroy(object);
    Destroy(parentGO);
}

}  // namespace GVLEngine
