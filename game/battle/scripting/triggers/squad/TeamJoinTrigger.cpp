/*
 * Adds the named waiting heroes to the squad, then the mechanic if asked for, refreshes the allies
 * once for all of them and only then completes the event.
 */
#include "game/battle/scripting/triggers/squad/TeamJoinTrigger.h"

#include "engine/data/Fields.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/scripting/framework/NamedHero.h"

namespace GVLEngine::PlayState::Events {

using Management::Team::TeamController;

DERIVED_FIELDS(TeamJoinTrigger, GameEventTrigger, heroNamesWaiting, isMechanicWaiting)

Routine TeamJoinTrigger::Do() {
    const Ref<TeamController> team = TeamController::SharedInstance;
    for (const std::string& name : heroNamesWaiting) {
        if (const Ref<SceneObject> hero = team->GetJoinWaitingHeroByName(name)) team->AddHeroToTheTeam(hero);
        else ReportUnknownHero(*this, name);
        // Names that match nobody cost a frame too: three names take three frames.
        co_await NextFrame();
    }
    if (isMechanicWaiting) team->AddMechanicToTheTeam();
    team->RefreshAllies();
    Complete();
}

}  // namespace GVLEngine::PlayState::Events
