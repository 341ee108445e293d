/*
 * Takes control before the first wait, then sends the HUD away, brings in the bars and zooms if
 * there is a target, completing itself last.
 */
#include "game/battle/scripting/cinematics/StartCinematicTrigger.h"

#include "engine/data/Fields.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/scripting/cinematics/Cinematics.h"

namespace GVLEngine::PlayState::Events {

using Management::GUI::GUIManager;

DERIVED_FIELDS(StartCinematicTrigger, GameEventTrigger, triggersToComplete, objectToZoomIn)

Routine StartCinematicTrigger::PlayCutScene() {
    TakeControl(ControlMode::ON_CINEMATIC);
    // The half second is spent only if this call hid the HUD.
    if (GUIManager::SharedInstance->TryHideGUI()) co_await Seconds(0.5);
    co_await GUIManager::SharedInstance->StartCinematic(false, true);
    // Completed before the zoom, so what they start can run alongside it.
    CompleteAll(triggersToComplete);
    if (objectToZoomIn) co_await ZoomInAbove(objectToZoomIn, 1);
    Complete();
}

}  // namespace GVLEngine::PlayState::Events
