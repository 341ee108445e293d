/*
 * Opens a fence on request, with its sound, clip and ground, and records the new state. OpenFence
 * doesn't check that state first, so a second call repeats all the steps.
 */
#include "game/battle/objects/workplaces/FenceBehaviour.h"

#include "engine/animation/GraphCheck.h"
#include "engine/audio/Sound.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"
#include "game/battle/objects/common/Ground.h"

namespace GVLEngine {

ENUM(FenceState, CLOSED, OPENED)
FIELDS(FenceBehaviour, animator, state, openingSound)

static const engine::GraphCheck<FenceBehaviour> fenceGraph({.triggers = {"Open"}}, &FenceBehaviour::animator);

void FenceBehaviour::OpenFence() {
    PlaySound(openingSound, object->Position());
    Animate(animator, "Open");
    OpenGround(object);
    state = FenceState::OPENED;
}

}  // namespace GVLEngine
