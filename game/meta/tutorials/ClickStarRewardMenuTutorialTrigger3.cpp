/*
 * Fires an animation trigger at intervals of three real seconds, starting with the first check
 * that finds canShow set. Later checks look for the Turret and complete the step. The signalling
 * loop has no end of its own.
 */
#include "game/meta/tutorials/ClickStarRewardMenuTutorialTrigger3.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/Find.h"
#include "game/data/campaign/StarRewardData.h"
#include "game/data/gear/DeployablesData.h"

namespace GVLEngine::LocationStage::Tutorials {

DERIVED_FIELDS(ClickStarRewardMenuTutorialTrigger3, MapStep, animator)

void ClickStarRewardMenuTutorialTrigger3::CheckCompletion() {
    if (!canShow) return;
    // The exchange returns the old value, so the first pass starts the routine and leaves, and
    // later passes go on to the test below.
    if (!std::exchange(isStarted, true)) {
        StartRoutine(Signalling());
        return;
    }
    const bool isClaimed = HasAny(Ladder().starRewards, [](const Data::StarReward& rung) {
        return rung.supportItemName == "Turret" && rung.saveables.isCollected;
    });
    const auto turret = DataManager::SharedInstance->DeployablesData()->GetDeployableByName("Turret");
    if (isClaimed || turret->saveable.status != Data::UnitStatus::LOCKED) Complete();
}

Routine ClickStarRewardMenuTutorialTrigger3::Signalling() {
    while (true) {
        animator->SetTrigger("DoSignal");
        co_await RealSeconds(3);
    }
}

}  // namespace GVLEngine::LocationStage::Tutorials
