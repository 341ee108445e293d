/*
 * Shows a panel on the map while star rewards can be collected, and learns the matching milestones
 * once they have been. The base class puts the panel in its place, hidden, and destroys it on
 * completion. One derived step looks up its rungs once, on activation, and then watches their
 * collected flags; the other counts over the whole ladder at each check. Both learn first and call
 * the inherited check last.
 */
#include "game/meta/tutorials/StarRewardHint.h"

#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/Find.h"
#include "game/data/campaign/StarRewardData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/HeroData.h"

namespace GVLEngine::LocationStage::Tutorials {

DERIVED_FIELDS(StarRewardHint, MapStep, instructionPanelGO, instructionPanelPositionTr)
DERIVED_FIELDS(GetStarRewardPassiveTutorialTrigger, StarRewardHint, hero, supportItemName)
DERIVED_FIELDS(GetStarRewardPassiveTutorialTrigger2, StarRewardHint)

using Data::StarReward;
using Data::StarRewardType;
using enum Milestone;

void StarRewardHint::Init() {
    instructionPanelGO->SetActive(false);
    instructionPanelGO->SetParent(instructionPanelPositionTr, false);
}

void StarRewardHint::Complete() {
    Destroy(instructionPanelGO);
    MapStep::Complete();
}

void GetStarRewardPassiveTutorialTrigger::OnActivated() {
    const int stars = DataManager::SharedInstance->PlayerData()->GetStars();
    // A rung out of reach is not found: with 5 stars, one that needs 6 leaves sHero null, and
    // CheckCompletion treats that like a collected one.
    sHero = FindFirst(Ladder().starRewards, [&](const StarReward& rung) {
        return rung.type == StarRewardType::HERO && rung.heroData == hero && rung.starRequirement <= stars;
    });
    sDeployable = FindFirst(Ladder().starRewards, [&](const StarReward& rung) {
        return rung.type == StarRewardType::SUPPORT_ITEM && rung.supportItemName == supportItemName &&
               rung.starRequirement <= stars;
    });
    instructionPanelGO->SetActive(sHero || sDeployable);
}

void GetStarRewardPassiveTutorialTrigger::CheckCompletion() {
    // Without a name the step has no support item to wait for, and its two milestones are left
    // alone; the hero's line below works the same way.
    if (!supportItemName.empty() && (!sDeployable || sDeployable->saveables.isCollected))
        Learn({LOCATIONS_WAIT_FOR_TAP_STAR_REWARD_MENU, LOCATIONS_WAIT_FOR_COLLECT_FIRST_STAR_REWARD});
    if (hero && (!sHero || sHero->saveables.isCollected)) Learn({LOCATIONS_WAIT_FOR_COLLECT_FIRST_STAR_REWARD_HERO});
    StarRewardHint::CheckCompletion();
}

void GetStarRewardPassiveTutorialTrigger2::CheckCompletion() {
    const int collected =
        CountOf(Ladder().starRewards, [](const StarReward& rung) { return rung.saveables.isCollected; });
    // The panel goes and comes back between claims, as a rung may be collected before the stars
    // for the next are there.
    if (collected < 3) instructionPanelGO->SetActive(static_cast<bool>(Ladder().GetNextClaimable()));
    // One collected reward learns the first two milestones, a second adds nothing, and the third
    // learns the hero's.
    if (collected == 1) Learn({LOCATIONS_WAIT_FOR_TAP_STAR_REWARD_MENU, LOCATIONS_WAIT_FOR_COLLECT_FIRST_STAR_REWARD});
    if (collected >= 3) Learn({LOCATIONS_WAIT_FOR_COLLECT_FIRST_STAR_REWARD_HERO});
    StarRewardHint::CheckCompletion();
}

}  // namespace GVLEngine::LocationStage::Tutorials
