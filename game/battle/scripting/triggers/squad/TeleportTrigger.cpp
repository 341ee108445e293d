#include "game/battle/scripting/triggers/squad/TeleportTrigger.h"

#include "engine/data/Fields.h"
#include "engine/paths/PathAgent.h"
#include "game/battle/scripting/framework/NamedHero.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"

namespace GVLEngine::PlayState::Events {

using Entity::Hero::HeroAIBehaviour;

FIELDS(TeleportData, heroName, tr)
DERIVED_FIELDS(TeleportTrigger, GameEventTrigger, teleportableHeroes)

void TeleportTrigger::DoTeleportation() {
    for (const TeleportData& entry : teleportableHeroes) {
        const Ref<HeroAIBehaviour> hero = NamedHero(*this, entry.heroName);
        if (!hero) continue;
        hero->EndOrder();
        hero->GetAIPath()->Teleport(entry.tr->Position());
        hero->MoveToPosition(entry.tr->Position());
    }
    Complete();
}

}  // namespace GVLEngine::PlayState::Events
