/*
 * Plays its waves in a circle with no end of its own. Each pass sends one wave, announces the
 * next, waits, makes the played wave harder and moves on through DoNextWave(). When the index
 * comes back to 0, `roundCounter` rises, and with `isLevelIncrease` it is also the level of the
 * zombies sent.
 */
#include "game/battle/scripting/waves/EnemyWavesInfinite.h"

#include "engine/content/Findings.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/scripting/enemies/Spawning.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"

namespace GVLEngine {

using namespace PlayState::Events;

FIELDS(InfiniteEnemyWave, enemyToPool, startAmountToPool, amountIncreasePerWave, spawnDelayMin, spawnDelayMax,
       spawnDelayMultiplier, spawnPoints)
DERIVED_FIELDS(EnemyWavesInfinite, WaveTrigger, enemyWaveTypes, automaticTargetSelection, initialDelay, startWaveDelay,
               waveDelayMultiplier, isLevelIncrease, roundCounter)

namespace {

void CheckWaves(const EnemyWavesInfinite& node, engine::Findings& findings) {
    if (node.enemyWaveTypes.empty()) findings.Add(node, "enemyWaveTypes is empty");
    for (std::size_t index = 0; index < node.enemyWaveTypes.size(); ++index) {
        // Names the exact entry, such as "enemyWaveTypes[0].enemyToPool" for the first wave.
        const std::string field = "enemyWaveTypes[" + std::to_string(index) + "].enemyToPool";
        CheckEnemyType(node.enemyWaveTypes[index].enemyToPool, field, node, findings);
    }
}
const engine::ComponentCheck<EnemyWavesInfinite> check(CheckWaves);

}  // namespace

void EnemyWavesInfinite::OnActivated() {
    if (initialDelay <= 0) return DoNextWave();
    const InfiniteEnemyWave& first = enemyWaveTypes.at(currentWaveID);
    // Division rounded up: with 4 points to a marker, 9 points give (9 + 3) / 4 = 3. The number is
    // only logged.
    const std::size_t markers = (first.spawnPoints.size() + pointsPerMarker - 1) / pointsPerMarker;
    Log::Message("spawnGroupCount: " + std::to_string(markers));
    Announce(first);
    StartRoutine(StartInitialWaiting());
}

Routine EnemyWavesInfinite::StartInitialWaiting() {
    // Counts steps instead of time, so that paused frames do not use up the delay. With a step of
    // 0.02, a delay of 3 seconds is 150 unpaused steps.
    for (long stepsLeft = std::lround(initialDelay / Time::fixedStep); stepsLeft > 0;) {
        if (!IsPaused()) --stepsLeft;
        co_await NextFrame();
    }
    DoNextWave();
}

Routine EnemyWavesInfinite::PlayWave() {
    // The pause is tested only here. A wave that has begun is sent to its end; one that meets a
    // pause returns without calling DoNextWave(), so it has to be started again from elsewhere.
    if (IsPaused()) co_return;
    // A reference, not a copy: the changes at the end must last until this wave's turn in the next
    // round.
    InfiniteEnemyWave& wave = enemyWaveTypes.at(currentWaveID);
    for (int sent = 0; sent < wave.startAmountToPool; ++sent) {
        const auto enemy = MakeEnemy(wave.enemyToPool);
        // Without automatic selection, the zombie keeps its own setting.
        if (automaticTargetSelection) enemy->autoTargetOnStart = true;
        ReleaseEnemy(enemy, AnySpawnPoint(wave.spawnPoints, *this), isLevelIncrease ? roundCounter : 1);
        co_await Seconds(Random::Float(wave.spawnDelayMin, wave.spawnDelayMax));
    }
    // With three waves the index goes 0, 1, 2, 0. An empty list cannot lead to a division by zero,
    // since at() has thrown before.
    const int nextWaveID = (currentWaveID + 1) % static_cast<int>(enemyWaveTypes.size());
    Announce(enemyWaveTypes[nextWaveID]);
    co_await Seconds(startWaveDelay);

    // Changed only after the wait, so that the announced countdown and the wait use the same
    // value. This delay changes after every wave, the wave's own values once a round: from a delay
    // of 20 with a multiplier of 0.9 come 18 and then 16.2, while a wave of 5 with an increase of
    // 2 sends 7 on its next turn.
    startWaveDelay *= waveDelayMultiplier;
    wave.spawnDelayMin *= wave.spawnDelayMultiplier;
    wave.spawnDelayMax *= wave.spawnDelayMultiplier;
    wave.startAmountToPool += wave.amountIncreasePerWave;
    RemoveCountdownMarker();
    currentWaveID = nextWaveID;
    if (currentWaveID == 0) ++roundCounter;
    DoNextWave();
}

void EnemyWavesInfinite::Announce(const InfiniteEnemyWave& wave) {
    AnnounceGroup(wave.spawnPoints, startWaveDelay, wave.enemyToPool);
}

}  // namespace GVLEngine
