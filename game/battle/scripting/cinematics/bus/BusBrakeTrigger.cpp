/*
 * Plays the breakdown as one routine: the bus brakes, the door opens two seconds later, the
 * mechanic is made and runs off, and SendOff shuts the door before the scene completes.
 */
#include "game/battle/scripting/cinematics/bus/BusBrakeTrigger.h"

#include "engine/data/Fields.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/objects/base/BaseCampBehaviour.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"

namespace GVLEngine::PlayState::Events {

using Entity::Hero::HeroAIBehaviour;
using Management::Team::TeamController;

DERIVED_FIELDS(BusBrakeTrigger, BusSceneTrigger, positionWhereRiraIsRunningTr)

Routine BusBrakeTrigger::PlayCutScene() {
    GetBaseCampBehaviour()->Brakedown();
    co_await Seconds(2);
    co_await OpenDoor();
    TeamController::SharedInstance->LateInitializeRira();
    // Read only after LateInitializeRira, which comes first. If there is still no mechanic, the
    // scene goes on and completes all the same, as SendOff copes with a missing hero.
    if (const Ref<SceneObject> mechanic = TeamController::SharedInstance->mechanic) {
        mechanic->SetActive(true);
        mechanic->Get<HeroAIBehaviour>()->selection->SetActive(false);
    }
    co_await SendOff("Rira", positionWhereRiraIsRunningTr);
    Complete();
}

}  // namespace GVLEngine::PlayState::Events
