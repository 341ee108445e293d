/*
 * Moves a conversation on by one sentence for each tap whose press and release both reach this
 * handler.
 */
#include "game/battle/control/input/IE_OnDialogue.h"

#include "engine/data/Fields.h"
#include "game/battle/scripting/cinematics/DialogueManager.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(IE_OnDialogue, InputEventHandler)

void IE_OnDialogue::OnMouseJustPressed() {
    Hub().isMousePressed = true;
    tapWasHAppenedNow = true;
}

void IE_OnDialogue::OnMouseJustReleased() {
    // The exchange clears the flag, so one press yields one sentence at most.
    if (!std::exchange(tapWasHAppenedNow, false)) return;
    DialogueManager::SharedInstance->DisplayNextSentence();
    Hub().isMousePressed = false;
}

}  // namespace GVLEngine::PlayState::Events
