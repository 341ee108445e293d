#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {
class DynamitBehaviour;
class WaterTapBehaviour;
}  // namespace GVLEngine
namespace GVLEngine::Entity::Deprecated {
class BarricadeBehaviour;
}
namespace GVLEngine::PlayState::Events {
class EnemySpawner;
}

namespace GVLEngine::Simulation::Deprecated {

struct SHeroData {
    Ref<Data::HeroData> heroData;
    int baseLvl = 0, special1Lvl = 0, special2Lvl = 0;  // 0 is the first level
    float meeleFactor = 0;                              // on its share of the health needed

    float totalAmountOfHP = 0, eDPS = 0;
    float amountOfAmmoNeeded = 0, amountOfHPNeeded = 0, amountOfMedkitNeeded = 0;
    DESCRIBED
};

struct SEnemy {
    Ref<Data::EnemyData> enemyData;
    float runTime = 0;  // from seeing a hero to striking
};

struct SEnemyGroup {
    std::vector<SEnemy> sEnemyList;
    float totalAmountOfEnemyHP = 0, totalEDPS = 0, runTime = 0;
    float enemyTimeToWin = 0, teamTimeToWin = 0, amountOfHPNeeded = 0;

    void Add(Ref<SceneObject> zombie);
};

// Endless waves, which keep coming for as long as a piece of work takes.
struct SEnemyWavesInfinite {
    Ref<SceneObject> infiniteEnemySpawner;
    float amountOfCycles = 0;
};
struct SEnemyWavesInfiniteBarricade : SEnemyWavesInfinite {
    std::vector<Ref<Entity::Deprecated::BarricadeBehaviour>> barricadeBehaviourList;
    float WorkTime() const;
    DESCRIBED
};
struct SEnemyWavesInfiniteDynamit : SEnemyWavesInfinite {
    std::vector<Ref<DynamitBehaviour>> dynamitBehaviourList;
    float WorkTime() const;
    DESCRIBED
};
struct SEnemyWavesInfiniteWaterTap : SEnemyWavesInfinite {
    std::vector<Ref<WaterTapBehaviour>> waterTapBehaviourList;
    float WorkTime() const;
    DESCRIBED
};

// The earlier estimate, for a scene of old units: the ammunition, health and medkits that each hero needs against its
// zombies. It is made on the first frame, and stands in the fields.
class ResourceCalculator : public Component {
public:
    std::vector<SHeroData> team;
    float teamEscapeFactor = 1.5f, teamManageFactor = 1.05f;
    std::vector<Ref<SceneObject>> enemyGroupList;
    std::vector<Ref<PlayState::Events::EnemySpawner>> enemySpawnerList;
    std::vector<SEnemyWavesInfiniteBarricade> infiniteEnemySpawnerList_forBarricade;
    std::vector<SEnemyWavesInfiniteDynamit> infiniteEnemySpawnerList_forDynamit;
    std::vector<SEnemyWavesInfiniteWaterTap> infiniteEnemySpawnerList_forWaterTap;

    std::vector<SEnemyGroup> sEnemyGroupList;
    float totalAmountOfHeroesHP = 0, totalAmountOfEnemyGroupHP = 0, totalAmountOfTeamEDPS = 0;
    // Each is that of the last waves of its list.
    float teamTimeNeedToBuildBarricades = 0, teamTimeNeedToArmDynamits = 0, teamTimeNeedToTurnOnWaterTaps = 0;
    float totalAmountOfHPNeedToKillEnemies = 0, totalAmountOfTimeToKillEnemies = 0;

    void OnFirstFrame() override;

    float GetRequiredAmmoForEnemyGroup(const SHeroData& hero, float battleTime, float enemyGroupHP) const;
    static float GetHeroTotalTimeInNoDamage(const SHeroData& hero, float battleTime);
    DESCRIBED

private:
    void PrepareTeamDataForSimulation();
    void SimulateEnemyGroups();
    void SimulateEnemySpawners();
    void SimulateWaves(SEnemyWavesInfinite& waves, float workTime);
    void EvaluateTheTeamSupplyNeeds();
    void Evaluate(SEnemyGroup& group);
};

}  // namespace GVLEngine::Simulation::Deprecated
