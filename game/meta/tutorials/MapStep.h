#pragma once
#include "game/battle/scripting/framework/GameTutorialEventTrigger.h"
#include "game/data/player/GlobalLearningData.h"

namespace GVLEngine::Data {
struct MissionData;
struct StarRewardData;
}  // namespace GVLEngine::Data
namespace GVLEngine::LocationStage::Events {
class LocationUIManager;
}

namespace GVLEngine::LocationStage::Tutorials {

using Milestone = Data::GLOBAL_LEARNING_STATE;

// What all steps of the map's tutorials look at.
class MapStep : public Utils::GameTutorialEventTrigger {
public:
    DESCRIBED

protected:
    static Events::LocationUIManager& Shell();
    static const Data::StarRewardData& Ladder();
    static bool HasLearned(Milestone milestone);
    static void Learn(std::initializer_list<Milestone> milestones);  // saves when one of them is new
    static bool HasResult(Ref<Data::MissionData> mission);
    static void HoldMapInput();
};

}  // namespace GVLEngine::LocationStage::Tutorials
