/*
 * Holds steps back while the reward they concern costs more stars than the player has, and
 * otherwise leaves the decision to MapStep's requirements.
 */
#include "game/meta/tutorials/Gates.h"

#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/StarRewardData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/HeroData.h"

namespace GVLEngine::LocationStage::Tutorials {

DERIVED_FIELDS(HeroAvailableTrigger, MapStep, hero)
DERIVED_FIELDS(AdventureAvailableTrigger, MapStep, adventure)
DERIVED_FIELDS(ClickPrequelsMenuTutorialTrigger, MapStep)
DERIVED_FIELDS(StartPrequelTutorialTrigger, MapStep)
DERIVED_FIELDS(LeaveHeroesMenuTutorialTrigger, Utils::GameEventTrigger)

namespace {

bool IsOutOfReach(Shared<Data::StarReward> rung) {
    // With 9 stars, a rung of 10 is out of reach and a rung of 9 is not. An item that has no rung
    // is not held back here.
    return rung && rung->starRequirement > DataManager::SharedInstance->PlayerData()->GetStars();
}

}  // namespace

bool HeroAvailableTrigger::CheckRequirements() {
    return !IsOutOfReach(Ladder().GetStarRewardForThisItem(hero)) && MapStep::CheckRequirements();
}

bool AdventureAvailableTrigger::CheckRequirements() {
    return !IsOutOfReach(Ladder().GetStarRewardForThisItem(adventure)) && MapStep::CheckRequirements();
}

void AdventureAvailableTrigger::CheckCompletion() {
    const Shared<Data::StarReward> rung = Ladder().GetStarRewardForThisItem(adventure);
    // A collected rung completes the step even if the requirements are not met. The null test
    // covers an adventure that is not on the ladder.
    if (CheckRequirements() || (rung && rung->saveables.isCollected)) Complete();
}

}  // namespace GVLEngine::LocationStage::Tutorials
