/*
 * Answers which rungs of the star ladder the player can collect, which one comes next and which
 * one gives a certain hero, adventure or feature. The player's stars are read from the shared
 * DataManager at each question, so nothing here has to be updated when they change. The searches
 * rely on rising requirements and on one rung per item, and the record check in the second half
 * reports ladders that break these rules.
 */
#include "game/data/campaign/StarRewardData.h"

#include "engine/core/Random.h"
#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/Find.h"
#include "game/data/RecordCheck.h"
#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/PowerUpData.h"
#include "game/data/gear/SupportItemTable.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"

namespace GVLEngine::Data {

namespace {

int Stars() { return DataManager::SharedInstance->PlayerData()->GetStars(); }

// For `FindFirst` and `CountOf`; the stars are counted once for the whole ladder.
auto IsClaimable() {
    // The count is copied into the lambda, which outlives this call. With 12 stars and rungs at 5
    // (collected), 10 and 15, just the rung at 10 passes.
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
    // FindFirst searches from the front, so it gets a reversed copy; the copy shares the rungs.
    // With 12 stars and uncollected rungs at 5, 10 and 15 this finds 10, while GetNextClaimable
    // finds 5.
    const std::vector<Shared<StarReward>> lastFirst(starRewards.rbegin(), starRewards.rend());
    return FindFirst(lastFirst, IsClaimable());
}

int StarRewardData::GetClaimableRewardsCount() const { return CountOf(starRewards, IsClaimable()); }

// Counts the stars anew on each call and reads through the pointer, so the rung must not be null.
bool StarRewardData::GetAvailabilityOf(Shared<StarReward> starReward) const { return IsClaimable()(*starReward); }

Shared<StarReward> StarRewardData::GetNextGoal() const {
    // A requirement equal to the stars is already reached. Whether a rung was collected plays no
    // part, and nothing is found once the whole ladder is reached.
    return FindFirst(starRewards, [stars = Stars()](const auto& rung) { return rung.starRequirement > stars; });
}

Shared<StarReward> StarRewardData::GetStarRewardForThisItem(Ref<HeroData> heroData) const {
    // Rungs without a hero hold null, so without the first test a null argument would match one of
    // them. The type is not looked at, which is why FaultOf rejects a hero on other types.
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

// The rung keeps its isCollected flag; just the UID changes.
void StarRewardData::Reset(Shared<StarReward> starReward) { starReward->UID = Random::NewGuid(); }

namespace {

using engine::Content;

// When a game is loaded, a rung alone decides who owns its hero or support item.
std::string FaultOfHero(Ref<HeroData> hero) {
    // Like the other Fault functions this returns the end of a sentence about the rung, or an
    // empty string if nothing is wrong.
    if (!hero) return "names no hero";
    if (hero->name == "Ziro") return "gives Ziro, who is in every new game";
    for (const Ref<SurvivorsData>& roster : Content::All<SurvivorsData>()) {
        const Shared<Survivor> entry = roster->GetSurvivorByHeroData(hero);
        if (!entry) return hero->name + " is not in the roster";
        if (entry->acquisitionType != AcquisitionType::STAR_REWARD) return hero->name + " is won in another way";
    }
    // A hero that a mission also gives would have two sources, while the rung alone decides about
    // the ownership.
    for (const Ref<MissionData>& mission : Content::All<MissionData>())
        if (mission->heroDataReward == hero) return hero->name + " is also won in " + mission->recordName;
    return "";
}

std::string FaultOfSupportItem(const std::string& name) {
    for (const Ref<DeployablesData>& list : Content::All<DeployablesData>()) {
        const Shared<Deployable> item = list->GetDeployableByName(name);
        if (!item) return "there is no support item \"" + name + '"';
        if (item->acquisitionType != AcquisitionType::STAR_REWARD) return name + " is won in another way";
        // The first test keeps a mission without a support item from matching a deployable whose
        // deployableData is null.
        for (const Ref<MissionData>& mission : Content::All<MissionData>())
            if (mission->supportItemDataReward && mission->supportItemDataReward == item->deployableData)
                return name + " is also won in " + mission->recordName;
    }
    return "";
}

std::string FaultOf(const StarReward& rung) {
    // Both tests come before the switch because they concern fields that the rung's type does not
    // use, which the switch would pass over.
    if (rung.heroData && rung.type != StarRewardType::HERO)
        return "is no HERO rung, but its heroData would decide who owns that hero";
    if (!rung.supportItemName.empty() && rung.type != StarRewardType::SUPPORT_ITEM)
        return "is no SUPPORT_ITEM rung, but its supportItemName would decide who owns that item";
    switch (rung.type) {
        case StarRewardType::HERO: return FaultOfHero(rung.heroData);
        case StarRewardType::SUPPORT_ITEM: return FaultOfSupportItem(rung.supportItemName);
        case StarRewardType::ADVENTURE: return rung.adventureData ? "" : "names no adventure";
        // The two types exist in the enum but are refused on a ladder, whatever their other fields
        // say.
        case StarRewardType::POWER_UP:
        case StarRewardType::FUNCTION_PVP: return "can't be collected, and so blocks the rungs after it";
        default: return "";
    }
}

const RecordCheck<StarRewardData> ladder([](const StarRewardData& data, const RecordProblems& problems) {
    // Starting at 0 makes the first rung need at least one star.
    int stars = 0;
    for (std::size_t i = 0; i < data.starRewards.size(); ++i) {
        const StarReward& rung = *data.starRewards[i];
        const std::string entry = RecordProblems::At("starRewards", i), fault = FaultOf(rung);
        problems.Unless(fault.empty(), entry, fault);
        // Equal requirements are refused too. Each rung is compared with its direct neighbour,
        // even a faulty one: in 5, 10, 8, 9 the 8 is reported and the 9 is not.
        problems.Unless(rung.starRequirement > stars, entry, "must need more stars than the rung before");
        stars = rung.starRequirement;
    }
    // Catches a missing rung as well as a double one, since the searches above return the first
    // match and would hide a second.
    const auto mustHaveOne = [&](const std::string& what, auto fits) {
        const int count = CountOf(data.starRewards, fits);
        problems.Unless(count == 1, "starRewards", fmt::format("must have one rung for {}, not {}", what, count));
    };
    mustHaveOne("weekly events", [](const auto& rung) { return rung.type == StarRewardType::FUNCTION_WEEKLY_EVENTS; });
    // Matches by name alone; FaultOf has already reported that name on a rung of another type.
    mustHaveOne("the Turret", [](const auto& rung) { return rung.supportItemName == "Turret"; });
    // An adventure paid for with stars is required to have its rung; adventures with another cost
    // type are not asked for one.
    for (const Ref<AdventureData>& adventure : Content::All<AdventureData>())
        if (adventure->adventureCostType == AdventureCostType::STAR)
            mustHaveOne(adventure->recordName, [&](const auto& rung) { return rung.adventureData == adventure; });
});

}  // namespace

}  // namespace GVLEngine::Data
