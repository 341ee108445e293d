#include "game/battle/scripting/cinematics/StartUIAndControlTrigger.h"

#include "engine/data/Fields.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/scripting/cinematics/Cinematics.h"

namespace GVLEngine::PlayState::Events {

using Management::GUI::GUIManager;

DERIVED_FIELDS(StartUIAndControlTrigger, GameEventTrigger)

void StartUIAndControlTrigger::OnActivated() {
    GUIManager::SharedInstance->TryShowGUI();
    SetControlMode(ControlMode::MOVE_YOUR_SQUAD);
    Complete();
}

}  // namespace GVLEngine::PlayState::Events
