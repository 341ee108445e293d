/*
 * Keeps the estimate's spirit account, which opens with the mission's start spirit and grows
 * through `Earn` after won fights.
 */
#include "game/tools/estimator/ResourceSimulationComponent.h"

#include "engine/data/Fields.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/data/campaign/MissionData.h"

namespace GVLEngine::Simulation {

FIELDS(ResourceSimulationComponent, spiritBalance)

int ResourceSimulationComponent::StartSpirit() { return PlayState::Management::MapDataManager::Mission()->startSpirit; }

void ResourceSimulationComponent::PrepareResourcesForSimulation() {
    incomeFlow.clear();
    // Added to whatever `spiritBalance` already holds.
    Earn(StartSpirit());
}

}  // namespace GVLEngine::Simulation
