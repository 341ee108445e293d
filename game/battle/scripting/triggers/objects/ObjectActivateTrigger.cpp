/*
 * Switches the referenced object on and completes in the same call; with no object set, it just
 * completes.
 */
#include "game/battle/scripting/triggers/objects/ObjectActivateTrigger.h"

#include "engine/data/Fields.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(ObjectActivateTrigger, GameEventTrigger, objectToActivate)

void ObjectActivateTrigger::OnActivated() {
    if (objectToActivate) objectToActivate->SetActive(true);
    Complete();
}

}  // namespace GVLEngine::PlayState::Events
