/*
 * Leaves the cinematic, gives the squad back to the player and completes, all in one call without
 * waiting; the answer of LeaveCinematic does not matter here.
 */
#include "game/battle/scripting/cinematics/StartUIAndControlTrigger.h"

#include "engine/data/Fields.h"
#include "game/battle/scripting/cinematics/Cinematics.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(StartUIAndControlTrigger, GameEventTrigger)

void StartUIAndControlTrigger::OnActivated() {
    LeaveCinematic();
    ClickManager::SetControlMode(ControlMode::MOVE_YOUR_SQUAD);
    Complete();
}

}  // namespace GVLEngine::PlayState::Events
