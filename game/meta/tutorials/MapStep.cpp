/*
 * Gives the map's tutorial steps static shortcuts to the map's UI manager, the star ladder and the
 * player's milestones, so that a step can ask what is learned, learn more and take over the map's
 * input without reaching for the singletons itself.
 */
#include "game/meta/tutorials/MapStep.h"

#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/campaign/MissionData.h"
#include "game/meta/map/ClickManager.h"
#include "game/meta/map/LocationUIManager.h"

namespace GVLEngine::LocationStage::Tutorials {

DERIVED_FIELDS(MapStep, Utils::GameTutorialEventTrigger)

Events::LocationUIManager& MapStep::Shell() { return *Events::LocationUIManager::SharedInstance; }

const Data::StarRewardData& MapStep::Ladder() { return *DataManager::SharedInstance->StarRewardData(); }

bool MapStep::HasLearned(Milestone milestone) {
    return DataManager::SharedInstance->GlobalLearningData()->HasLearned(milestone);
}

void MapStep::Learn(std::initializer_list<Milestone> milestones) {
    for (const Milestone milestone : milestones)
        DataManager::SharedInstance->GlobalLearningData()->LearnOnce(milestone);
}

// One sign of play is enough: a mission not completed and with starsEarned 0 still counts when
// starsEarnedLatest is 1. It reads the mission directly, so an optional one has to be tested for
// null first.
bool MapStep::HasResult(Ref<Data::MissionData> mission) {
    const Data::MissionSaveableMetaData& saved = mission->saveables;
    return saved.isCompleted || saved.starsEarned > 0 || saved.starsEarnedLatest > 0;
}

void MapStep::HoldMapInput() { Events::ClickManager::SetControlMode(Events::ControlMode::TUTORIAL_MODE); }

}  // namespace GVLEngine::LocationStage::Tutorials
