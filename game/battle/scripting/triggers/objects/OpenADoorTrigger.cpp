/*
 * Tells the door to open when the node is activated, and does nothing if none is set.
 */
#include "game/battle/scripting/triggers/objects/OpenADoorTrigger.h"

#include "engine/data/Fields.h"
#include "game/battle/objects/workplaces/DoorBehaviour.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(OpenADoorTrigger, GameEventTrigger, door)

void OpenADoorTrigger::OnActivated() {
    if (door) door->Open();
}

}  // namespace GVLEngine::PlayState::Events
