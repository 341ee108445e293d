/*
 * Watches a crate's state and completes once it is opened; without a crate, the node goes on
 * waiting.
 */
#include "game/battle/scripting/tutorials/small/ShieldCrateOpenTutorialTrigger.h"

#include "engine/data/Fields.h"
#include "game/battle/objects/supplies/ShieldCrateBehaviour.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(ShieldCrateOpenTutorialTrigger, GameEventTrigger, shieldCrateBehaviour)

void ShieldCrateOpenTutorialTrigger::CheckCompletion() {
    if (shieldCrateBehaviour && shieldCrateBehaviour->states == CRATE_STATE::OPENED) Complete();
}

}  // namespace GVLEngine::PlayState::Events
