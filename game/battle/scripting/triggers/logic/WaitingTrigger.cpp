/*
 * Completes the node once waitBeforeStart seconds have passed since its activation, through a
 * scheduled call and not a check.
 */
#include "game/battle/scripting/triggers/logic/WaitingTrigger.h"

#include "engine/core/waiting/Scheduler.h"
#include "engine/data/Fields.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(WaitingTrigger, CutSceneTrigger, waitBeforeStart)

void WaitingTrigger::OnActivated() {
    CallAfter(static_cast<double>(waitBeforeStart), [this] { Complete(); });
}

}  // namespace GVLEngine::PlayState::Events
