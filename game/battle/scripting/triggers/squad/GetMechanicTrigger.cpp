/*
 * Activates an optional object, adds the mechanic to the team and completes at once.
 */
#include "game/battle/scripting/triggers/squad/GetMechanicTrigger.h"

#include "engine/data/Fields.h"
#include "game/battle/control/squad/TeamController.h"

namespace GVLEngine::PlayState::Events {

using Management::Team::TeamController;

DERIVED_FIELDS(GetMechanicTrigger, GameEventTrigger, objectToActivate)

void GetMechanicTrigger::OnActivated() {
    if (objectToActivate) objectToActivate->SetActive(true);
    TeamController::SharedInstance->AddMechanicToTheTeam();
    // Comes after the mechanic is added, so that the refresh can take the new member in.
    TeamController::SharedInstance->RefreshAllies();
    Complete();
}

}  // namespace GVLEngine::PlayState::Events
