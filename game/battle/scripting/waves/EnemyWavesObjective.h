#pragma once
#include "game/battle/scripting/waves/EnemyWaves.h"

namespace GVLEngine::PlayState::Events {

struct EnemyWaveObject {
    Ref<SceneObject> enemyType;
    int enemyLevel = 1;
    int amountOfEnemies = 3;
    SpawnerGroup spawnerGroup;
    float waveDelay = 0;                            // the countdown before it
    float spawnDelayMin = 0.5f, spawnDelayMax = 2;  // after each zombie
    DESCRIBED
};

// Sends its waves one after another, whether or not the last one is beaten.
class EnemyWavesObjective : public EnemyWaves {
public:
    bool isPathPredictVisible = true;  // with countdown markers
    bool enemyAutoTargetOnStart = false;
    Entity::Enemy::EnemyStrategy enemyStrategy{};
    bool isHorde = false;  // with a banner, and without faces on the markers
    bool hordeUIHasVisited = false;
    std::vector<EnemyWaveObject> enemyWaveList;
    bool completionWhenAllEnemyHasKilled = false;  // else when the last one is out

    void CallNextWave() override;
    void CheckCompletion() override;
    void Complete() override;
    DESCRIBED

private:
    bool AreAllWavesOut() const { return currentWaveID > static_cast<int>(enemyWaveList.size()); }
    Routine PlayWave(EnemyWaveObject wave);

    RefList<SceneObject> spawnedEnemies;
};

}  // namespace GVLEngine::PlayState::Events
