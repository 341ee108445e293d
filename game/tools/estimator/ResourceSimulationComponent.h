#pragma once
#include "game/Common.h"

namespace GVLEngine::Simulation {

// The spirit that the estimate earns and spends.
class ResourceSimulationComponent : public Component {
public:
    int spiritBalance = 0;

    int totalAmountOfIncome = 0;  // from all zombies
    std::vector<int> incomeFlow;  // the balance at the start, and after each won fight

    static int StartSpirit();
    void PrepareResourcesForSimulation();
    void Earn(int spirit) { incomeFlow.push_back(spiritBalance += spirit); }
    DESCRIBED
};

}  // namespace GVLEngine::Simulation
