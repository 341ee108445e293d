#pragma once
#include "game/Common.h"
#include "game/data/economy/ScavengerData.h"

// What the parts of the scavenger screen share.
namespace GVLEngine::LocationStage::Scavenge {

constexpr int noExploration = -1, tutorialExploration = 6;

Data::ScavengerSaveableMetaData& Expedition();  // the player's
Shared<Data::ExplorationOption> FindExploration(int explorationID);
bool TrySetStartDate();  // by the device's clock; false when there is one already

// "45" and "min", or "2" and "hour".
void ShowDuration(const Data::ExplorationOption& option, Text& number, Text& unit);

}  // namespace GVLEngine::LocationStage::Scavenge
