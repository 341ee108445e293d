#include "game/battle/scripting/cinematics/EndCinematicTrigger.h"

#include "engine/data/Fields.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/windows/PausingWindow.h"
#include "game/battle/scripting/cinematics/Cinematics.h"

namespace GVLEngine::PlayState::Events {

using Management::GUI::GUIManager;

DERIVED_FIELDS(EndCinematicTrigger, GameEventTrigger)

Routine EndCinematicTrigger::Do() {
    const int takeovers = CountTakeovers();
    const auto isLast = [=] { return CountTakeovers() == takeovers; };  // else the next scene has the control by now
    co_await GUIManager::SharedInstance->EndCinematic();
    while (PausingWindow::IsOneOpen()) co_await NextFrame();  // else the units would stay frozen
    if (isLast() && LeaveCinematic()) co_await Seconds(0.25);
    if (isLast()) ClickManager::SetControlMode(ControlMode::MOVE_YOUR_SQUAD);
    Complete();
}

}  // namespace GVLEngine::PlayState::Events
