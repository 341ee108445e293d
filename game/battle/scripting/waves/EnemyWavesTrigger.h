#pragma once
#include "game/battle/scripting/enemies/EnemySpawner.h"
#include "game/battle/scripting/framework/GameEventTrigger.h"

namespace GVLEngine::Data {
struct DialogueData;
}

namespace GVLEngine::PlayState::Events {

struct EnemyWave {
    EnemySpawners enemySpawners;
    float waveDelay = 5;
    bool isWaveFinished = false;

    void LetsStart() const { StartAll(enemySpawners); }
    bool CheckIfAllSpawnersEliminated() const { return AreAllEliminated(enemySpawners); }
    DESCRIBED
};

// Waves of spawners; each has its turn when the one before it is beaten.
class EnemyWavesTrigger : public GameEventTrigger {
public:
    std::vector<EnemyWave> enemyWaveList;
    Ref<Data::DialogueData> dialogueData;  // is never played, and keeps the node from completing

    void OnFrame() override;
    void CheckCompletion() override;

    void DoNextWave();
    void StartCurrentWave() { enemyWaveList[currentWave].LetsStart(); }
    bool CheckIfAllWavesHasFinished() const;
    DESCRIBED

private:
    void OnActivated() override { DoNextWave(); }
    Routine StartAfterDelay();

    int currentWave = -1;
    engine::RoutineHandle delay;
};

}  // namespace GVLEngine::PlayState::Events
