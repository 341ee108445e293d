/*
 * Starts groups of spawners in turn. OnFrame marks the waves that are beaten and, when the current
 * one is, lets DoNextWave move the index on and start the next after its delay. Before activation
 * currentWave is -1, and nothing is checked.
 */
#include "game/battle/scripting/waves/EnemyWavesTrigger.h"

#include "engine/data/Fields.h"
#include "game/data/campaign/DialogueData.h"

namespace GVLEngine::PlayState::Events {

FIELDS(EnemyWave, enemySpawners, waveDelay)
DERIVED_FIELDS(EnemyWavesTrigger, GameEventTrigger, enemyWaveList, dialogueData)

void EnemyWavesTrigger::OnFrame() {
    Refresh();
    if (!eventStatus->isActive || currentWave < 0) return;
    for (EnemyWave& wave : enemyWaveList)
        if (wave.CheckIfAllSpawnersEliminated()) wave.isWaveFinished = true;
    // Holds in every later frame once the last wave is beaten; DoNextWave then returns without a
    // change.
    if (enemyWaveList[currentWave].isWaveFinished) DoNextWave();
}

void EnemyWavesTrigger::CheckCompletion() {
    if (CheckIfAllWavesHasFinished() && !dialogueData) Complete();
}

void EnemyWavesTrigger::DoNextWave() {
    // With an empty list this is 0 == 0, so the index stays at -1 and no wave is ever looked up.
    if (currentWave + 1 == std::ssize(enemyWaveList)) return;
    ++currentWave;
    delay.Stop();  // an empty wave is over before its delay, which would start this one a second time
    delay = StartRoutine(StartAfterDelay());
}

Routine EnemyWavesTrigger::StartAfterDelay() {
    co_await Seconds(enemyWaveList[currentWave].waveDelay);
    StartCurrentWave();
}

// True for an empty list as well.
bool EnemyWavesTrigger::CheckIfAllWavesHasFinished() const {
    return std::ranges::all_of(enemyWaveList, &EnemyWave::isWaveFinished);
}

}  // namespace GVLEngine::PlayState::Events
