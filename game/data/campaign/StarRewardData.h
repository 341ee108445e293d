#pragma once
#include "game/data/Common.h"

namespace GVLEngine::Data {

struct AdventureData;
struct HeroData;
struct PowerUpData;

enum class StarRewardType {
    CASH, DIESEL, COMMON_BOX, UNCOMMON_BOX, POWER_UP, HERO, SUPPORT_ITEM, ADVENTURE, RARE_BOX, EPIC_BOX, LEGENDARY_BOX,
    ALU_KEY, BRASS_KEY, GOLD_KEY, FUNCTION_WEEKLY_EVENTS, FUNCTION_SCAVENGER, FUNCTION_PVP,
};

struct StarRewardSaveableMetaData {
    bool isCollected = false;
    DESCRIBED
};
using StarRewardDataFirestore = StarRewardSaveableMetaData;

// A rung of the ladder; the type tells which of the last fields it uses.
struct StarReward {
    StarRewardType type{};
    std::string UID;
    int starIntervalStart = 0;
    int starRequirement = 0;
    int amount = 1;
    StarRewardSaveableMetaData saveables;
    Ref<SceneObject> rewardIconPrefab, rewardIconLargePrefab;
    Ref<HeroData> heroData;
    Ref<PowerUpData> powerUpData;
    Ref<AdventureData> adventureData;
    std::string supportItemName;
    DESCRIBED
};

// The ladder that the player's stars unlock, in order of rising requirements.
struct StarRewardData : Record {
    std::vector<Shared<StarReward>> starRewards;

    // ---- reached and not collected
    Shared<StarReward> GetNextClaimable() const;
    Shared<StarReward> GetLastAvailable() const;
    int GetClaimableRewardsCount() const;
    bool GetAvailabilityOf(Shared<StarReward> starReward) const;

    Shared<StarReward> GetNextGoal() const;  // the first one not reached
    Shared<StarReward> GetStarRewardForThisItem(Ref<HeroData> heroData) const;
    Shared<StarReward> GetStarRewardForThisItem(Ref<AdventureData> adventureData) const;
    Shared<StarReward> GetStarRewardForWeeklyEventsFeature() const;
    Shared<StarReward> GetStarRewardForScavengerFeature() const;
    void Reset(Shared<StarReward> starReward);  // a new UID
    DESCRIBED
};

}  // namespace GVLEngine::Data
