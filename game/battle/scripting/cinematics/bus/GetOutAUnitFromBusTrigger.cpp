/*
 * Opens the door, has the named hero made and sends him to his place, after which SendOff shuts
 * the door. The hero must be made first, since SendOff looks him up by name.
 */
#include "game/battle/scripting/cinematics/bus/GetOutAUnitFromBusTrigger.h"

#include "engine/data/Fields.h"
#include "game/battle/control/squad/TeamController.h"

namespace GVLEngine::PlayState::Events {

using Management::Team::TeamController;

DERIVED_FIELDS(GetOutAUnitFromBusTrigger, BusSceneTrigger, heroName, positionWhereHeroIsRunningTr)

Routine GetOutAUnitFromBusTrigger::PlayCutScene() {
    co_await OpenDoor();
    TeamController::SharedInstance->LateInitializeAHero(heroName);
    co_await SendOff(heroName, positionWhereHeroIsRunningTr);
    Complete();
}

}  // namespace GVLEngine::PlayState::Events
