/*
 * Answers questions about the star ladder by comparing each rung's starRequirement with the
 * player's stars and its isCollected flag. Searches return the first match in list order, so the
 * meaning of "next" and "last" rests on the rungs standing in rising order of starRequirement.
 */
#include "game/data/StarRewardData.h"

#include "engine/core/Random.h"
#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"
#include "game/data/AdventureData.h"
#include "game/data/DataManager.h"
#include "game/data/Find.h"
#include "game/data/HeroData.h"
#include "game/data/PlayerData.h"
#include "game/data/PowerUpData.h"

namespace GVLEngine::Data {

namespace {

int Stars() { return Utils::DataManager::SharedInstance->PlayerData()->GetStars(); }

// For `FindFirst` and `CountOf`; the stars are counted once for the whole ladder.
auto IsClaimable() {
    // A requirement equal to the star count is already met: with 10 stars, uncollected rungs at 5
    // and 10 are claimable and one at 15 is not.
    return [stars = Stars()](const StarReward& rung) {
        return rung.starRequirement <= stars && !rung.saveables.isCollected;
    };
}

}  // namespace

ENUM(StarRewardType, CASH, DIESEL, COMMON_BOX, UNCOMMON_BOX, POWER_UP, HERO, SUPPORT_ITEM, ADVENTURE, RARE_BOX,
     EPIC_BOX, LEGENDARY_BOX, ALU_KEY, BRASS_KEY, GOLD_KEY, FUNCTION_WEEKLY_EVENTS, FUNCTION_SCAVENGER, FUNCTION_PVP)

FIELDS(StarRewardSaveableMetaData, isCollected)
FIELDS(StarReward, type, UID, starIntervalStart, starRequirement, amount, saveables, rewardIconPrefab,
       rewardIconLargePrefab, heroData, powerUpData, adventureData, supportItemName)
FIELDS(StarRewardData, starRewards)

Shared<StarReward> StarRewardData::GetNextClaimable() const { return FindFirst(starRewards, IsClaimable()); }

Shared<StarReward> StarRewardData::GetLastAvailable() const {
    // The search runs from the front, so a reversed copy makes it find the claimable rung nearest
    // the end of the ladder.
    const std::vector<Shared<StarReward>> lastFirst(starRewards.rbegin(), starRewards.rend());
    return FindFirst(lastFirst, IsClaimable());
}

int StarRewardData::GetClaimableRewardsCount() const { return CountOf(starRewards, IsClaimable()); }

// Uses the same test as the searches and the count, so they agree; the rung must not be null.
bool StarRewardData::GetAvailabilityOf(Shared<StarReward> starReward) const { return IsClaimable()(*starReward); }

// Strictly more stars than the player has, whether or not earlier rungs were collected. With 10
// stars and rungs at 5, 10 and 15 it is the one at 15; past the top of the ladder there is none.
Shared<StarReward> StarRewardData::GetNextGoal() const {
    return FindFirst(starRewards, [stars = Stars()](const auto& rung) { return rung.starRequirement > stars; });
}

Shared<StarReward> StarRewardData::GetStarRewardForThisItem(Ref<HeroData> heroData) const {
    // Rungs of other types have no hero, so without the test for null an empty argument would
    // match one of them.
    return FindFirst(starRewards, [&](const StarReward& rung) { return heroData && rung.heroData == heroData; });
}

Shared<StarReward> StarRewardData::GetStarRewardForThisItem(Ref<AdventureData> adventureData) const {
    return FindFirst(starRewards,
                     [&](const StarReward& rung) { return adventureData && rung.adventureData == adventureData; });
}

Shared<StarReward> StarRewardData::GetStarRewardForWeeklyEventsFeature() const {
    return FindFirst(starRewards, [](const auto& rung) { return rung.type == StarRewardType::FUNCTION_WEEKLY_EVENTS; });
}

Shared<StarReward> StarRewardData::GetStarRewardForScavengerFeature() const {
    return FindFirst(starRewards, [](const auto& rung) { return rung.type == StarRewardType::FUNCTION_SCAVENGER; });
}

// Changes the UID alone; the rung keeps its isCollected flag.
void StarRewardData::Reset(Shared<StarReward> starReward) { starReward->UID = engine::Random::NewGuid(); }

}  // namespace GVLEngine::Data
