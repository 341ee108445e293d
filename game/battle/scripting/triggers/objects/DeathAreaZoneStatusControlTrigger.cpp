/*
 * Switches one electric area on and another off, then completes two seconds later.
 */
#include "game/battle/scripting/triggers/objects/DeathAreaZoneStatusControlTrigger.h"

#include "engine/core/waiting/Scheduler.h"
#include "engine/data/Fields.h"
#include "game/battle/objects/hazards/ElectricDeathAreaBehaviour.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(DeathAreaZoneStatusControlTrigger, GameEventTrigger, areaToSetOn, areaToSetOff)

void DeathAreaZoneStatusControlTrigger::OnActivated() {
    // Either area may be left unset, so a node can do just one half.
    if (areaToSetOn) areaToSetOn->SetOn();
    if (areaToSetOff) areaToSetOff->SetOff();
    CallAfter(2, [this] { Complete(); });
}

}  // namespace GVLEngine::PlayState::Events
