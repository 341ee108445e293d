/*
 * Completes the node at the first check that finds a hero in its area.
 */
#include "game/battle/scripting/triggers/logic/EnterAreaTrigger.h"

#include "engine/data/Fields.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(EnterAreaTrigger, HeroAreaTrigger)

void EnterAreaTrigger::CheckCompletion() {
    if (!heroesStepin.IsEmpty()) Complete();
}

}  // namespace GVLEngine::PlayState::Events
