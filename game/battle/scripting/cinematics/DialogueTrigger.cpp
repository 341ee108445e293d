/*
 * Starts its dialogue the first time CheckCompletion finds a hero in the area. It passes itself as
 * the starter, so DialogueManager completes it when the conversation ends.
 */
#include "game/battle/scripting/cinematics/DialogueTrigger.h"

#include "engine/data/Fields.h"
#include "game/battle/scripting/cinematics/DialogueManager.h"
#include "game/data/campaign/DialogueData.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(DialogueTrigger, HeroAreaTrigger, dialogueData)

void DialogueTrigger::CheckCompletion() {
    if (!heroesStepin.IsEmpty() && !isDialogueStarted) TriggerDialogue();
}

void DialogueTrigger::TriggerDialogue() {
    DialogueManager::SharedInstance->StartDialogue(dialogueData, this);
    isDialogueStarted = true;
}

}  // namespace GVLEngine::PlayState::Events
