/*
 * Registers the fields of a node that adds none itself.
 */
#include "game/battle/scripting/triggers/logic/RefreshTaskUITrigger.h"

#include "engine/data/Fields.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(RefreshTaskUITrigger, GameEventTrigger)

}  // namespace GVLEngine::PlayState::Events
