/*
 * Ties spawners to a mission node: activation or a hero's arrival starts them, and the check made
 * each frame waits for their isGroupEliminated flags. Then the node completes, or starts its
 * dialogue once and leaves completion to a later call.
 */
#include "game/battle/scripting/enemies/EnemySpawnerTriggers.h"

#include "engine/data/Fields.h"
#include "game/battle/scripting/cinematics/DialogueManager.h"
#include "game/data/campaign/DialogueData.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(EnemySpawnerTrigger, GameEventTrigger, enemySpawners, dialogueData)
DERIVED_FIELDS(EnemySpawnerTriggerArea, EnemySpawnerTrigger)

void EnemySpawnerTrigger::CheckCompletion() {
    if (!AreAllEliminated(enemySpawners)) return;
    if (!dialogueData) Complete();
    else if (!isDialogueStarted) TriggerDialogue();
}

void EnemySpawnerTrigger::Complete() {
    KillAll(enemySpawners);
    GameEventTrigger::Complete();
}

void EnemySpawnerTrigger::TriggerDialogue() {
    DialogueManager::SharedInstance->StartDialogueAtOnce(dialogueData, this);
    isDialogueStarted = true;
}

void EnemySpawnerTriggerArea::CheckCompletion() {
    if (!isSpawnerStarted && !heroesStepin.IsEmpty()) {
        isSpawnerStarted = true;
        StartAll(enemySpawners);
    }
    // Spawners that have not started have not raised their flag, so this waits for the ambush;
    // with an empty list it passes without a hero.
    EnemySpawnerTrigger::CheckCompletion();
}

void EnemySpawnerTriggerArea::TriggerDialogue() {
    DialogueManager::SharedInstance->StartDialogue(dialogueData, this);
    isDialogueStarted = true;
}

}  // namespace GVLEngine::PlayState::Events
