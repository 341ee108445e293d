/*
 * Brings Harper into the battle: activation has the team controller initialize her, and the
 * completion check sends her running to the set position.
 */
#include "game/battle/scripting/triggers/squad/NewHeroArrivesTrigger.h"

#include "engine/data/Fields.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/scripting/framework/NamedHero.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"

namespace GVLEngine::PlayState::Events {

using Entity::Hero::HeroAIBehaviour;
using Management::Team::TeamController;

DERIVED_FIELDS(NewHeroArrivesTrigger, CutSceneTrigger, positionWhereHeroIsRunningTr)

static constexpr const char* newcomer = "Harper";

void NewHeroArrivesTrigger::OnActivated() { TeamController::SharedInstance->LateInitializeAHero(newcomer); }

// Completes as soon as the order is given, without waiting for her to arrive; if she isn't found,
// it completes all the same.
void NewHeroArrivesTrigger::CheckCompletion() {
    if (const Ref<HeroAIBehaviour> hero = NamedHero(*this, newcomer))
        hero->MoveToPosition(positionWhereHeroIsRunningTr->Position());
    Complete();
}

}  // namespace GVLEngine::PlayState::Events
