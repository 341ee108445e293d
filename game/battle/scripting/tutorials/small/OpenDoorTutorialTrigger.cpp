/*
 * Completes once its door has been tried. The check also runs at activation, so a door that was
 * tried earlier counts at once.
 */
#include "game/battle/scripting/tutorials/small/OpenDoorTutorialTrigger.h"

#include "engine/data/Fields.h"
#include "game/battle/objects/workplaces/DoorBehaviour.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(OpenDoorTutorialTrigger, GameEventTrigger, doorBehaviour, tutorializedHeroName)

void OpenDoorTutorialTrigger::CheckCompletion() {
    if (doorBehaviour && doorBehaviour->isTriedToOpen) Complete();
}

}  // namespace GVLEngine::PlayState::Events
