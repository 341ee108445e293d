/*
 * Sends a fixed list of waves in order and then completes the node. CallNextWave is the single
 * step: it plays the wave that currentWaveID names, or ends the node once that number is past the
 * list. PlayWave announces, counts down, sends the zombies and leaves the rest to FinishWave. The
 * zombies sent are kept in spawnedEnemies, by which CheckCompletion sees whether they are all
 * gone.
 */
#include "game/battle/scripting/waves/EnemyWavesObjective.h"

#include "engine/content/Findings.h"
#include "engine/core/Random.h"
#include "engine/data/Fields.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/scripting/enemies/Spawning.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine::PlayState::Events {

using Management::MapDataManager;
using Management::GUI::GUIManager;

FIELDS(EnemyWaveObject, enemyType, enemyLevel, amountOfEnemies, spawnerGroup, waveDelay, spawnDelayMin, spawnDelayMax)
DERIVED_FIELDS(EnemyWavesObjective, EnemyWaves, isPathPredictVisible, enemyAutoTargetOnStart, enemyStrategy, isHorde,
               enemyWaveList, completionWhenAllEnemyHasKilled)

namespace {

void CheckWaves(const EnemyWavesObjective& node, engine::Findings& findings) {
    for (std::size_t index = 0; index < node.enemyWaveList.size(); ++index) {
        const EnemyWaveObject& wave = node.enemyWaveList[index];
        const std::string field = "enemyWaveList[" + std::to_string(index) + "]";
        CheckEnemyType(wave.enemyType, field + ".enemyType", node, findings);
        if (wave.spawnerGroup.spawnerList.empty()) findings.Add(node, field + " has no spawn point");
    }
}
const engine::ComponentCheck<EnemyWavesObjective> check(CheckWaves);

void StartIntensePhase() {
    const Ref<MapDataManager> mission = MapDataManager::SharedInstance;
    // The exchange lets the battle music start once per mission, however many waves or nodes call
    // this. The flag is set even when there is no AudioManager.
    if (!mission || std::exchange(mission->isIntenseBattlePhase, true) || !AudioManager::SharedInstance) return;
    AudioManager::SharedInstance->StopAllMusic();
    AudioManager::SharedInstance->PlayMusic(mission->musicBattle);
}

}  // namespace

void EnemyWavesObjective::CallNextWave() {
    if (MapDataManager::HasEnded()) return;
    // The exchange is reached only for a horde and shows the banner at the first wave alone.
    if (isHorde && !std::exchange(hordeUIHasVisited, true) && GUIManager::SharedInstance)
        SetActive(GUIManager::SharedInstance->hordeUI, true);
    // If zombies are still alive here, CheckCompletion does nothing, and a later call of it has to
    // complete the node.
    if (AreAllWavesOut()) return completionWhenAllEnemyHasKilled ? CheckCompletion() : Complete();
    StartIntensePhase();
    // Waves count from 1: of three waves, number 3 is index 2, and number 4 means that all are
    // out.
    StartRoutine(PlayWave(enemyWaveList.at(currentWaveID - 1)));
}

Routine EnemyWavesObjective::PlayWave(EnemyWaveObject wave) {
    // Refers into the routine's own copy of the wave, so it stays valid across the waits below.
    const auto& spawnPoints = wave.spawnerGroup.spawnerList;
    co_await WhilePaused();
    if (isPathPredictVisible) AnnounceGroup(spawnPoints, wave.waveDelay, isHorde ? nullptr : wave.enemyType);
    co_await CountDown(wave.waveDelay);
    for (int sent = 0; sent < wave.amountOfEnemies; ++sent) {
        // Awaited before each zombie, so that a pause in the middle of a wave holds back the rest.
        co_await WhilePaused();
        const Vector3 position = AnySpawnPoint(spawnPoints, *this);
        spawnedEnemies.Add(Send(wave.enemyType, position, wave.enemyLevel, enemyAutoTargetOnStart, enemyStrategy));
        co_await Seconds(Random::Float(wave.spawnDelayMin, wave.spawnDelayMax));
    }
    co_await FinishWave();
}

void EnemyWavesObjective::CheckCompletion() {
    if (!IsPaused() && AreAllWavesOut() && spawnedEnemies.IsEmpty()) Complete();
}

void EnemyWavesObjective::Complete() {
    // Also cuts off a wave that is still being sent when the node completes.
    StopAllRoutines();
    EnemyWaves::Complete();
}

}  // namespace GVLEngine::PlayState::Events
