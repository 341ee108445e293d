#include "game/battle/scripting/cinematics/EndCinematicTrigger.h"

#include "engine/data/Fields.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/windows/PausingWindow.h"
#include "game/battle/scripting/cinematics/Cinematics.h"

namespace GVLEngine::PlayState::Events {

using Management::GUI::GUIManager;

DERIVED_FIELDS(EndCinematicTrigger, GameEventTrigger)

Routine EndCinematicTrigger::Do() {
    co_await GUIManager::SharedInstance->EndCinematic();
    while (PausingWindow::IsOneOpen()) co_await NextFrame();  // else the units would stay frozen
    const int takeovers = CountTakeovers();
    if (LeaveCinematic()) co_await Seconds(0.25);
    if (CountTakeovers() == takeovers) SetControlMode(ControlMode::MOVE_YOUR_SQUAD);
    Complete();
}

}  // namespace GVLEngine::PlayState::Events
