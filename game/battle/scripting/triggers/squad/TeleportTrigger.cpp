/*
 * Sets heroes down at given spots, whether they are in the squad or still wait to join it, and
 * completes the event in the same call.
 */
#include "game/battle/scripting/triggers/squad/TeleportTrigger.h"

#include "engine/data/Fields.h"
#include "engine/paths/PathAgent.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/scripting/framework/NamedHero.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"

namespace GVLEngine::PlayState::Events {

using Entity::Hero::HeroAIBehaviour;

FIELDS(TeleportData, heroName, tr)
DERIVED_FIELDS(TeleportTrigger, GameEventTrigger, teleportableHeroes)

void TeleportTrigger::DoTeleportation() {
    for (const TeleportData& entry : teleportableHeroes) {
        // One who waits to join may have left the spot too, after a zombie.
        const auto waiting = Management::Team::TeamController::SharedInstance->GetJoinWaitingHeroByName(entry.heroName);
        const Ref<HeroAIBehaviour> hero = waiting ? waiting->Get<HeroAIBehaviour>() : NamedHero(*this, entry.heroName);
        // An entry without a hero is skipped; the others still go.
        if (!hero) continue;
        // The old order must end first, and the new one leads to the spot itself, so that the hero
        // stays there.
        hero->EndOrder();
        hero->GetAIPath()->Teleport(entry.tr->Position());
        hero->MoveToPosition(entry.tr->Position());
    }
    Complete();
}

}  // namespace GVLEngine::PlayState::Events
