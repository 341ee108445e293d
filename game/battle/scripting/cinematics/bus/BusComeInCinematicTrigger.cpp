/*
 * Switches the bus on, waits until its drive-in has played, opens the door and lets the squad out.
 * The door closes once StepOutFromBus is done, but the scene completes only when no member is
 * running any more.
 */
#include "game/battle/scripting/cinematics/bus/BusComeInCinematicTrigger.h"

#include "engine/data/Fields.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/objects/base/BaseCampBehaviour.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"

#include <algorithm>

namespace GVLEngine::PlayState::Events {

using Management::GUI::GUIManager;
using Management::Team::TeamController;

DERIVED_FIELDS(BusComeInCinematicTrigger, BusSceneTrigger, lateInitializeHeroes)

static bool IsAnybodyRunning() {
    // A member without an AI counts as standing, so he cannot hold up the scene.
    return std::ranges::any_of(TeamController::SharedInstance->teamMemberObjectList,
                               [](const auto& member) { return member.ai && member.ai->isRunning; });
}

Routine BusComeInCinematicTrigger::PlayCutScene() {
    bus->SetActive(true);
    while (!GetBaseCampBehaviour()->isCutScenePlayed) co_await NextFrame();
    co_await Seconds(0.1);
    co_await OpenDoor();
    // Either way the squad must be there before StepOutFromBus, and a frame passes in between.
    if (lateInitializeHeroes) TeamController::SharedInstance->LateInitializeTeam();
    else GUIManager::SharedInstance->teamGO->SetActive(true);
    co_await NextFrame();
    co_await TeamController::SharedInstance->StepOutFromBus(lateInitializeHeroes);
    GetBaseCampBehaviour()->CloseDoor();
    GetBaseCampBehaviour()->OnStart();
    // The frame comes before the check, so isRunning is never read in the same frame in which the
    // door closes.
    do co_await NextFrame();
    while (IsAnybodyRunning());
    Complete();
}

}  // namespace GVLEngine::PlayState::Events
