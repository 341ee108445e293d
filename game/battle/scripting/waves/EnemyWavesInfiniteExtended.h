#pragma once
#include "game/battle/scripting/waves/EnemyWaves.h"

namespace GVLEngine::PlayState::Events {

struct InfiniteSpawnedEnemyTypes {
    Ref<SceneObject> enemyType;
    int startAmountOfEnemiesMin = 3, startAmountOfEnemiesMax = 5;  // the second is never drawn
    bool randomizeSpawnerPoints = true;
    int spawnerID = -1;  // else they come from this group
    DESCRIBED
};

// Waves of random kinds without end. A round ends with a wave of bosses.
class EnemyWavesInfiniteExtended : public EnemyWaves {
public:
    std::vector<InfiniteSpawnedEnemyTypes> enemyTypes, bossTypes;
    int currentSpawnerGroupID = 0;
    int bossPeriod = 10;  // waves in a round; 0: one endless round
    float waveDelay = 0;
    float spawnDelayMin = 0.5f, spawnDelayMax = 2;
    bool isLevelIncrease = false;  // the zombies' level is the round
    int roundCounter = 1;
    std::vector<SpawnerGroup> spawnerGroupList;  // only the first two points of each are used

    void CallNextWave() override;
    DESCRIBED

private:
    bool IsBossWave() const;
    Routine PlayWave(InfiniteSpawnedEnemyTypes kind);
    Routine PlayBossWave(InfiniteSpawnedEnemyTypes kind);
    int ChooseAndAnnounceGroup(const InfiniteSpawnedEnemyTypes& kind);
    void SendFrom(int groupID, Ref<SceneObject> enemyType);
};

}  // namespace GVLEngine::PlayState::Events
