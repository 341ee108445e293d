/*
 * Holds the steps that the bus scenes share: opening the door, and sending a hero off before
 * closing it. They are routines to be awaited in order, and bus must be set and carry a
 * BaseCampBehaviour.
 */
#include "game/battle/scripting/cinematics/bus/BusSceneTrigger.h"

#include "engine/data/Fields.h"
#include "game/battle/objects/base/BaseCampBehaviour.h"
#include "game/battle/scripting/framework/NamedHero.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"

namespace GVLEngine::PlayState::Events {

using Entity::BaseCamp::BaseCampBehaviour;
using Entity::Hero::HeroAIBehaviour;

DERIVED_FIELDS(BusSceneTrigger, CutSceneTrigger, bus)

Ref<BaseCampBehaviour> BusSceneTrigger::GetBaseCampBehaviour() const { return bus->Get<BaseCampBehaviour>(); }

Routine BusSceneTrigger::OpenDoor() {
    GetBaseCampBehaviour()->PlayOpenBusDoorSound();
    GetBaseCampBehaviour()->OpenDoor();
    co_await Seconds(0.5);
}

// The name is taken by value because it is still needed after the first wait. If no hero is found,
// nobody runs but the door closes all the same.
Routine BusSceneTrigger::SendOff(std::string heroName, Ref<SceneObject> place) {
    co_await NextFrame();
    if (const Ref<HeroAIBehaviour> hero = NamedHero(*this, heroName)) hero->MoveToPosition(place->Position());
    co_await Seconds(0.2);
    GetBaseCampBehaviour()->CloseDoor();
}

}  // namespace GVLEngine::PlayState::Events
