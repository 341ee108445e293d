#pragma once
#include "game/battle/scripting/waves/WaveTrigger.h"

namespace GVLEngine {

// One kind of wave. Amount and delays change each time it has played.
struct InfiniteEnemyWave {
    Ref<SceneObject> enemyToPool;
    int startAmountToPool = 0, amountIncreasePerWave = 0;
    float spawnDelayMin = 0.5f, spawnDelayMax = 2, spawnDelayMultiplier = 1;
    std::vector<Ref<SceneObject>> spawnPoints;  // none: at the node
    DESCRIBED
};

// Goes round its kinds of waves until it is removed; `currentWaveID` is the index of the one that plays.
class EnemyWavesInfinite : public PlayState::Events::WaveTrigger {
public:
    std::vector<InfiniteEnemyWave> enemyWaveTypes;
    bool automaticTargetSelection = false;
    float initialDelay = 0;  // passes by one fixed step a frame, at any speed of the game
    float startWaveDelay = 0, waveDelayMultiplier = 1;
    bool isLevelIncrease = false;  // the zombies' level is the round
    int roundCounter = 1;

    EnemyWavesInfinite() { currentWaveID = 0; }

    void DoNextWave() { StartRoutine(PlayWave()); }
    Routine StartInitialWaiting();
    DESCRIBED

private:
    void OnActivated() override;
    Routine PlayWave();
    void Announce(const InfiniteEnemyWave& wave);
};

}  // namespace GVLEngine
