/*
 * Completes as its base class does, but when tryRestoreGUIOnEnd is set it asks for the HUD first,
 * before anything the completion sets off.
 */
#include "game/battle/scripting/cinematics/CutSceneTrigger.h"

#include "engine/data/Fields.h"
#include "game/battle/control/hud/GUIManager.h"

namespace GVLEngine::PlayState::Events {

using Management::GUI::GUIManager;

DERIVED_FIELDS(CutSceneTrigger, GameEventTrigger, tryRestoreGUIOnEnd)

void CutSceneTrigger::Complete() {
    if (tryRestoreGUIOnEnd) GUIManager::SharedInstance->TryShowGUI();
    GameEventTrigger::Complete();
}

}  // namespace GVLEngine::PlayState::Events
