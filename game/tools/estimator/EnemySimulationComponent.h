#pragma once
#include "game/tools/estimator/WorkKinds.h"

#include <optional>

namespace GVLEngine {
class EnemyWavesInfinite;
}
namespace GVLEngine::Data {
struct EnemyData;
}
namespace GVLEngine::PlayState::Events {
class EnemySpawner;
class EnemyWavesObjective;
}  // namespace GVLEngine::PlayState::Events

namespace GVLEngine::Simulation {

struct SEnemy {
    Ref<Data::EnemyData> enemyData;
    int level = 1;
    float runTimeToRecognizedAllie = 0;  // across its chase range
    Vector2 startPos;                    // always the origin
};

// One fight: a wave, or the zombies that stand at a place.
struct SEnemyGroup {
    Ref<SceneObject> targetObject;  // of a wave: what the squad is busy with
    float waveDelay = -1;
    SEnemyGroupType groupType{};
    std::vector<SEnemy> sEnemyList;
    float totalAmountOfEnemyHP = 0, totalEDPS = 0, strength = 0;
    float healPerSec = 0;  // of the healers' group
    bool ignoreTurret = false, ignoreBarricade = false, ignoreExplosiveBarrel = false, ignoreElectricBogey = false;
    std::vector<Vector2> path;  // of an authored wave, from its last spawn point
    float runTimeToRecognizedAllie = 0;
    int income = 0;        // spirit
    float actualTime = 0;  // on the zombies' clock, when the last is out; after a won fight, when that ends

    float enemyTimeToWin = 0, teamTimeToWin = 0;
    float amountOfHPNeeded = 0, amountOfHPAtTheBeginningOfBattle = 0, amountOfHPAtTheEndOfBattle = 0;
    bool teamCanWin = false, teamCompleteTheMissionAtThisPoint = false;
    int predictedStars = 3;

    void Add(const SEnemy& zombie);
};

struct SEnemySpawner {
    Ref<PlayState::Events::EnemySpawner> enemySpawner;
    DESCRIBED
};

struct SEnemyWavesInfinite {
    Ref<EnemyWavesInfinite> enemySpawner;
};

struct SEnemyWavesObjective {
    Ref<PlayState::Events::EnemyWavesObjective> enemySpawner;
};

// Lists the mission's fights, in the order in which the plan comes to them.
class EnemySimulationComponent : public Component {
public:
    Ref<PathRequester> seeker;
    std::vector<SEnemySpawner> enemySpawnerList;
    // The zombies' clock: all delays of the waves so far. It knows nothing of the plan's time between waves.
    float currentTime = 0;

    std::vector<SEnemyGroup> sEnemyGroupList;
    float timeRequiredDoEndContition = 0;  // for which the latest waves run

    void PrepareEnemyGroupDataForSimulation(Ref<SceneObject> enemyGroup);
    // These two throw when the plan has no target at a wave's time. A wave that begins is listed whole.
    void PrepareEnemyWavesInfiniteForSimulation(Ref<SceneObject> node);
    void PrepareEnemyWavesObjectiveForSimulation(Ref<SceneObject> node);
    void PrepareEnemySpawnerForSimulation();  // one zombie of each; no step of a plan asks for it
    std::optional<SEnemyGroup> GetHealerEnemies() const;
    DESCRIBED

private:
    struct Wave;
    float AddWave(const Wave& wave);
};

}  // namespace GVLEngine::Simulation
