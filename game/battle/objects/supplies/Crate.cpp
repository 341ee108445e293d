/*
 * Adds to WorkedObject what is particular to a crate: its opening time, ring and sounds, and what
 * happens when the work is complete.
 */
#include "game/battle/objects/supplies/Crate.h"

#include "engine/animation/GraphCheck.h"
#include "engine/audio/Sound.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"

namespace GVLEngine {

ENUM(CRATE_STATE, CLOSED, ON_OPEN, OPENED)
DERIVED_FIELDS(Crate, WorkedObject, crateUI, crateUIController, states, timeNeedToOpen, dropDistance, openingSound,
               openSound)
EVENTS(Crate, Shake)

static const engine::GraphCheck<Crate> crateGraph({.triggers = {"OnOpen"}});

void Crate::OnFirstFrame() {
    // A crate set up as OPENED only gets the open look: no sound is played and no content given.
    if (states == CRATE_STATE::OPENED) ShowOpen();
    else WorkedObject::OnFirstFrame();
}

void Crate::Shake() { ShakeGround(); }

WorkedObject::Work Crate::WorkOf(ProgressRule rule) {
    // Any state but CLOSED counts as over, ON_OPEN included.
    return {.elapsed = openTimeElapsed, .duration = timeNeedToOpen, .ring = crateUIController, .sound = openingSound,
            .isOver = states != CRATE_STATE::CLOSED, .progressRule = rule};
}

void Crate::Complete() {
    ShowOpen();
    PlaySound(openSound, object->Position());
    GiveContent();
    // Set after GiveContent, so an override still sees the state from before the opening.
    states = CRATE_STATE::OPENED;
}

void Crate::ShowOpen() {
    Destroy(crateUI);
    Animate(Get<AnimationMachine>(), "OnOpen");
}

}  // namespace GVLEngine
