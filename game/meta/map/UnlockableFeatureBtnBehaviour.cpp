/*
 * Decides whether a menu button is unlocked and, on every frame, whether its tutorial label shows.
 * Both answers are worked out afresh from the game's records, through the small helpers at the
 * top. IsUnlocked only answers and leaves it to the caller to show or hide the button, while
 * OnFrame switches the label itself.
 */
#include "game/meta/map/UnlockableFeatureBtnBehaviour.h"

#include "engine/data/Fields.h"
#include "game/data/SceneRecords.h"
#include "game/data/campaign/LocationData.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/WorldData.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/PowerUpInventoryData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/SurvivorsData.h"

namespace GVLEngine::LocationStage {

FIELDS(UnlockableFeatureBtnBehaviour, unlockRulesLabelGO, letsClaimRulesLabelGO, tutorialLabelGO, hasMissionRequirement,
       requiredMissionToUnlock, hasStarRequirement, starRequirement, hasStarRequirementORAirdropRunComplete,
       cond1_starRequirement, hasLearningPhaseRequirement, learningPhaseRequirement, hasPowerUpPossessionRequirement,
       hasStartedAdventureRequirement, hasAvailabledAdventureRequirement, hasTutorialLabelVisibilityRule,
       hideRequirements)

namespace {

using enum Data::GLOBAL_LEARNING_STATE;

bool HasLearned(Data::GLOBAL_LEARNING_STATE state) { return Records().GlobalLearningData()->HasLearned(state); }

bool HasStars(int stars) { return Records().PlayerData()->GetStars() >= stars; }

bool HasMetAirdropOrShortage() {
    return HasLearned(LOCATIONS_WAIT_FOR_DO_FIRST_AIRDROP_RUN) || HasLearned(LOCATIONS_WAIT_FOR_NEED_CASH_TUTORIAL) ||
           HasLearned(LOCATIONS_WAIT_FOR_NEED_FUEL_TUTORIAL);
}

// The first location does not count: with only location 1 available this is false, and location 2
// makes it true.
bool HasReachedAnotherLocation() {
    return std::ranges::any_of(Records().WorldData()->locationList, [](const Ref<Data::LocationData>& location) {
        return location->locationID >= 2 && location->GetAvailability();
    });
}

bool IsAnAdventureAvailable() {
    return std::ranges::any_of(Records().WorldData()->locationList, [](const Ref<Data::LocationData>& location) {
        return location->GetAvailabledAdventures() > 0;
    });
}

}  // namespace

void UnlockableFeatureBtnBehaviour::OnFrame() {
    // Without the rule the label is left as it is, not hidden.
    if (!hasTutorialLabelVisibilityRule) return;
    // all_of is true for an empty list, so a rule without any states keeps the label hidden. The
    // second question is asked only while something is still to be learned.
    SetActive(tutorialLabelGO, !std::ranges::all_of(hideRequirements, HasLearned) && IsThereSomethingToHintAt());
}

bool UnlockableFeatureBtnBehaviour::IsUnlocked() const {
    if (!hasMissionRequirement && !hasStarRequirement && !hasLearningPhaseRequirement &&
        !hasStarRequirementORAirdropRunComplete)
        return true;
    // One requirement that is met is enough. With a mission and 10 stars both asked for, 10 stars
    // unlock the button though the mission is not done. A mission requirement with no mission set
    // counts as not met.
    return (hasMissionRequirement && requiredMissionToUnlock && requiredMissionToUnlock->GetCompleted()) ||
           (hasStarRequirement && HasStars(starRequirement)) ||
           (hasStarRequirementORAirdropRunComplete && (HasStars(cond1_starRequirement) || HasMetAirdropOrShortage())) ||
           (hasPowerUpPossessionRequirement && Records().PowerUpInventoryData()->HasAnyPowerUps()) ||
           (hasStartedAdventureRequirement && HasReachedAnotherLocation()) ||
           (hasAvailabledAdventureRequirement && IsAnAdventureAvailable()) ||
           (hasLearningPhaseRequirement && HasLearned(learningPhaseRequirement));
}

bool UnlockableFeatureBtnBehaviour::IsThereSomethingToHintAt() const {
    // The case is chosen by the scene object's name, so a renamed button falls through to the
    // general answer, true.
    const std::string& name = object->Name();
    if (name == "SurvivorsBtn") return Records().SurvivorsData()->GetAvailableUpgradeCount() > 0;
    if (name == "SupportItemsBtn") return Records().DeployablesData()->AreThereAnythingToDo();
    if (name == "ShopBtn") return HasLearned(LOCATIONS_WAIT_FOR_SEE_AIRDROP_RUN_RULES);
    if (name != "AdventuresBtn") return true;
    const Data::WorldData& world = *Records().WorldData();
    // Stories and elite adventures count here, but prequels do not, unlike in the menu's
    // adventures badge.
    return world.IsStoryAdventureWaitingForStartExist() > 0 || world.IsEliteAdventureWaitingForStartExist() > 0;
}

}  // namespace GVLEngine::LocationStage
