/*
 * Runs a supply on the ground from its appearance to its pick-up. `Scatter` sets the crate and the
 * entry it came from; `TakeUp` frees the path node, clears the interaction flag, starts the clip
 * and strikes the entry from the crate. Since the object may come from a pool, `OnEnable` has to
 * undo what the last pick-up left.
 */
#include "game/battle/objects/supplies/SupplyBehaviour.h"

#include "engine/animation/GraphCheck.h"
#include "engine/data/Fields.h"
#include "engine/paths/PathGraph.h"
#include "game/battle/Effects.h"
#include "game/battle/objects/common/SpriteFlash.h"
#include "game/battle/objects/supplies/CrateBehaviour.h"

namespace GVLEngine {

FIELDS(SupplyBehaviour, supplyData, spriteFlash)
EVENTS(SupplyBehaviour, PuffSound, Shake)

static const engine::GraphCheck<SupplyBehaviour> supplyGraph({.triggers = {"TakeUp"},
                                                              .events = {"DeletePooledObject"}});

void SupplyBehaviour::OnEnable() {
    isInteractableInScene = true;
    if (!spriteFlash) return;
    // Ends the loop of an earlier life, or a reused supply could flash from two loops.
    StopAllRoutines();
    StartRoutine(Flashing());
}

void SupplyBehaviour::TakeUp() {
    // A supply that was placed on a node stands at its position, so the nearest walkable node is
    // the one that `Scatter` tagged. Tag 0 lets a later drop use it.
    if (const Ref<PathGraph> graph = PathGraph::SharedInstance)
        if (const PathNode node = graph->Nearest(object->Position(), {.walkableOnly = true})) graph->SetTag(node, 0);
    isInteractableInScene = false;
    Animate(Get<AnimationMachine>(), "TakeUp");
    PlaySound(supplyData.takeUpSound, object->Position());
    if (crateBehaviourRef) crateBehaviourRef->RemoveCrateContent(crateContentRef);
}

void SupplyBehaviour::PuffSound() { PlaySound(supplyData.appearSound, object->Position()); }

void SupplyBehaviour::Shake() { ShakeGround(); }

Routine SupplyBehaviour::Flashing() {
    while (true) {
        co_await Seconds(3);
        if (spriteFlash) spriteFlash->Flash({1, 1, 1, 1});
    }
}

}  // namespace GVLEngine
