#pragma once
#include "game/Common.h"

namespace GVLEngine::Data {
struct SupportItemTable;
}

namespace GVLEngine::Simulation {

class EnemySimulationComponent;
class OutpostSimulationComponent;
class ResourceSimulationComponent;
class TacticalSimulationComponent;
class TeamSimulationComponent;
struct SEnemyGroup;

struct SDeployableOutput {
    Ref<Data::SupportItemTable> supportItemData;
    int requiredNumberOfPieces = 0;
};

// A designer's estimate of the mission in whose scene it stands. It is made once, right after its object is switched
// on, and changes nothing of the battle. Times are in seconds.
class SimulationExecuter : public Component {
public:
    static Ref<SimulationExecuter> SharedInstance;

    // Each is the one on this object, unless given.
    Ref<TeamSimulationComponent> teamSimulationComponent;
    Ref<EnemySimulationComponent> enemySimulationComponent;
    Ref<OutpostSimulationComponent> outpostSimulationComponent;
    Ref<ResourceSimulationComponent> resourceSimulationComponent;
    Ref<TacticalSimulationComponent> tacticalSimulationComponent;
    float maximumOperationTime = 360;
    bool usePremiumSupportItems = false;
    float shieldCrateCount = 0;  // on the map, of which the squad needs one

    float timeElapsed = 0, timeLeft = 0;
    float timeRequiredToOpenDoors = 0, timeRequiredToOpenFirstAidBox = 0, timeRequiredToCollectParts = 0,
          timeRequiredToCollectKeys = 0, timeRequiredToCollectFoods = 0, timeRequiredToInstallOutpost = 0,
          timeRequiredToFixRepairables = 0, timeRequiredToDestroyBlocades = 0, timeRequiredToRepairTheBus = 0,
          timeGivenForCollectShields = 0;
    float estimatedOperativeTime = 0;  // of the plan's steps
    float healCountBySupportCharacter = 0, totalAmountOfHPAddonBySupportCharacter = 0;
    std::vector<SDeployableOutput> neededSupportItems;
    // ---- the verdict
    bool teamCanWinInTime = false, teamRunOutOfTime = false, teamFailInTime = false;
    float estimatedTimeFromStart = 0;
    bool hasVerdict = false;  // stays false when the estimate stops; the log then says why

    void OnWake() override;
    void OnFirstFrame() override { StartRoutine(PrepareSimulation()); }

    Ref<TeamSimulationComponent> GetTeamSimulationComponent() const;
    Ref<EnemySimulationComponent> GetEnemySimulationComponent() const;
    Ref<OutpostSimulationComponent> GetOutpostSimulationComponent() const;
    Ref<ResourceSimulationComponent> GetResourceSimulationComponent() const;
    Ref<TacticalSimulationComponent> GetTacticalSimulationComponent() const;

    Routine PrepareSimulation();
    void Run();
    DESCRIBED

private:
    void Spend(float seconds);
    void LetHealersWork(SEnemyGroup& group, const SEnemyGroup& healers) const;
    void Fight(SEnemyGroup& group);
    void Grade(SEnemyGroup& group) const;
    void LetSupportHeroesHeal(const SEnemyGroup& group);
    void BuySupportItems();
    void GiveVerdict();
};

// The parts reach each other through it.
inline SimulationExecuter& Driver() { return *SimulationExecuter::SharedInstance; }

}  // namespace GVLEngine::Simulation
