/*
 * Completes a node from the states of others: all of them, or at least one.
 */
#include "game/battle/scripting/triggers/logic/GateTrigger.h"

#include "engine/data/Fields.h"

#include <algorithm>

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(GateTrigger, GameEventTrigger, gameEventList)
DERIVED_FIELDS(ANDTrigger, GateTrigger)
DERIVED_FIELDS(ORTrigger, GateTrigger)

void ANDTrigger::CheckCompletion() {
    // An empty list counts as all complete.
    if (std::ranges::all_of(gameEventList, Utils::IsCompleteOrGone)) Complete();
}

void ORTrigger::CheckCompletion() {
    // An empty list holds no match.
    if (std::ranges::any_of(gameEventList, Utils::IsCompleteOrGone)) Complete();
}

}  // namespace GVLEngine::PlayState::Events
