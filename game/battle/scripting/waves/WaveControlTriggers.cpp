/*
 * Two nodes tied to waves: one completes when a wave node reaches a given number, the other
 * removes an object as it completes, which it does at its first check.
 */
#include "game/battle/scripting/waves/WaveControlTriggers.h"

#include "engine/data/Fields.h"
#include "game/battle/Lookup.h"
#include "game/battle/scripting/waves/EnemyWavesObjective.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(WaveIDTrigger, GameEventTrigger, enemyWavesObjectiveRef, triggeredWaveID)

void WaveIDTrigger::CheckCompletion() {
    const EnemyWavesObjective* waves = LastKnown(enemyWavesObjectiveRef);
    // Only the exact number counts. For a list of three waves, 4 means that all are out.
    if (waves && waves->currentWaveID == triggeredWaveID) Complete();
}

}  // namespace GVLEngine::PlayState::Events

namespace GVLEngine {

DERIVED_FIELDS(WaveDeletionTrigger, Utils::GameEventTrigger, waveToDeleteOnCompletion)

void WaveDeletionTrigger::Complete() {
    Destroy(waveToDeleteOnCompletion);
    GameEventTrigger::Complete();
}

}  // namespace GVLEngine
