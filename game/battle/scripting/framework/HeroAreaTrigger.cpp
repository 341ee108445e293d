/*
 * States that the plain hero area node adds no fields to its base.
 */
#include "game/battle/scripting/framework/HeroAreaTrigger.h"

#include "engine/data/Fields.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(HeroAreaTrigger, GameEventTrigger)

}  // namespace GVLEngine::PlayState::Events
