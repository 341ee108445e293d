/*
 * Gives the scavenger screen's parts one way to reach the stored expedition, look up an offer,
 * start the clock and word a duration.
 */
#include "game/meta/economy/scavenging/Expedition.h"

#include "engine/core/Time.h"
#include "engine/ui/Text.h"
#include "game/data/DataManager.h"
#include "game/data/Find.h"

#include <cmath>

namespace GVLEngine::LocationStage::Scavenge {

using namespace Data;

ScavengerSaveableMetaData& Expedition() { return DataManager::SharedInstance->ScavengerData()->saveables; }

Shared<ExplorationOption> FindExploration(int explorationID) {
    return FindFirst(DataManager::SharedInstance->ScavengerData()->explorationOptions,
                     [&](const ExplorationOption& option) { return option.explorationID == explorationID; });
}

bool TrySetStartDate() {
    // An existing date is kept, so a second call can't restart a running expedition.
    if (Expedition().startDate) return false;
    Expedition().SetStartDate(Time::UtcNow());
    return true;
}

void ShowDuration(const ExplorationOption& option, Text& number, Text& unit) {
    const bool isShort = option.durationInMinute < 60;
    // From 60 minutes on the number is in whole hours: 59 stays "59" and "min", 60 becomes "1" and
    // "hour".
    number.text = fmt::format("{}", isShort ? option.durationInMinute : std::nearbyint(option.durationInMinute / 60));
    unit.text = isShort ? "min" : "hour";
}

}  // namespace GVLEngine::LocationStage::Scavenge
