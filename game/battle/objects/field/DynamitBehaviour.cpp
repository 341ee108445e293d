/*
 * Lets the inherited work run while `states` is BLUEPRINT, then swaps the ring for the planted
 * look in `Complete`. The state is both the setting a charge starts with and the record that its
 * work is over.
 */
#include "game/battle/objects/field/DynamitBehaviour.h"

#include "engine/animation/GraphCheck.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"

namespace GVLEngine {

ENUM(DYNAMIT_STATE, BLUEPRINT, ON_CONSTRUCT, CONSTRUCTED)
DERIVED_FIELDS(DynamitBehaviour, WorkedObject, UI, UIController, animator, states, timeNeedToOpen)
EVENTS(DynamitBehaviour, Shake)

static const engine::GraphCheck<DynamitBehaviour> chargeGraph({.triggers = {"OnAppear"}}, &DynamitBehaviour::animator);

void DynamitBehaviour::OnFirstFrame() {
    // One that starts as CONSTRUCTED goes through the same `Complete` as one just planted, so both
    // end up without a ring.
    if (states == DYNAMIT_STATE::CONSTRUCTED) Complete();
    else WorkedObject::OnFirstFrame();
}

void DynamitBehaviour::Shake() { ShakeGround(); }

WorkedObject::Work DynamitBehaviour::GetWork() {
    return {.elapsed = openTimeElapsed, .duration = timeNeedToOpen, .ring = UIController,
            .isOver = states != DYNAMIT_STATE::BLUEPRINT, .progressRule = ProgressRule::HeadCount,
            .ringRule = RingRule::From120, .heedsPause = false};
}

void DynamitBehaviour::Complete() {
    Destroy(UI);
    Animate(animator, "OnAppear");
    states = DYNAMIT_STATE::CONSTRUCTED;
}

}  // namespace GVLEngine
