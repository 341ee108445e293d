/*
 * Decides whether an adventure is available, unlocked, waiting for its start or ready to pay its
 * reward. The answers combine the cost type, the saved flags, the star ladder, the roster and the
 * state of the missions, most of them reached through the shared DataManager, which must be set by
 * then. Availability means that the price can be met; being unlocked can also need the star
 * ladder's rung to be collected.
 */
#include "game/data/campaign/AdventureData.h"

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/Find.h"
#include "game/data/campaign/LocationData.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/campaign/MissionRewardData.h"
#include "game/data/campaign/StarRewardData.h"
#include "game/data/campaign/WorldData.h"
#include "game/data/player/PlayerData.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"

namespace GVLEngine::Data {

namespace {

Shared<StarReward> RungOf(const AdventureData& adventure) {
    const Ref<StarRewardData> ladder = DataManager::SharedInstance->StarRewardData();
    // The lookup takes a non-const reference, hence the cast; the adventure is only compared with
    // those on the rungs.
    return ladder->GetStarRewardForThisItem(const_cast<AdventureData*>(&adventure));
}

// Only star adventures have a rung to collect.
bool HasCollectedRung(const AdventureData& adventure) {
    if (adventure.adventureCostType != AdventureCostType::STAR) return true;
    const Shared<StarReward> rung = RungOf(adventure);
    // A star adventure that no rung names can never pass, so it stays locked.
    return rung && rung->saveables.isCollected;
}

bool AreHeroesOwned(const std::vector<Ref<HeroData>>& heroes) {
    const Ref<SurvivorsData> roster = DataManager::SharedInstance->SurvivorsData();
    // Counts owned roster entries that are in the list and compares that with the list's length:
    // two required heroes need a count of 2. This relies on each hero standing once in the list
    // and once on the roster. An empty list is met at once, as 0 equals 0.
    const int owned = CountOf(roster->heroes, [&](const Survivor& hero) {
        return hero.saveables.status != UnitStatus::LOCKED && Contains(heroes, hero.heroData);
    });
    return owned == static_cast<int>(heroes.size());
}

}  // namespace

ENUM(AdventureCostType, FREE, STAR, DOLLAR, HEROES)

FIELDS(AdventureSaveableMetaData, isAdventureStarted, isAdventureRewardClaimed)
FIELDS(AdventureData, UID, saveables, alwaysAvailable, adventureName, locationID, flyingCardPrefab, unlockUILayerPrefab,
       adventureCostType, requiredHeroes, missionDataList, missionRewardDataList)

MissionType AdventureData::GetKind() const { return missionDataList.at(0)->missionType; }

bool AdventureData::GetAvailability() const {
    switch (adventureCostType) {
        case AdventureCostType::FREE:
        case AdventureCostType::DOLLAR: return true;
        case AdventureCostType::STAR: {
            const Shared<StarReward> rung = RungOf(*this);
            // Enough stars make it available even before the rung is collected; IsUnlocked asks
            // for both.
            return rung && DataManager::SharedInstance->PlayerData()->GetStars() >= rung->starRequirement;
        }
        case AdventureCostType::HEROES: return AreHeroesOwned(requiredHeroes);
    }
    // Reached only by a value outside the four cost types.
    return false;
}

bool AdventureData::IsUnlocked() const {
    // A free adventure is always available, so the started flag alone decides here. For the other
    // types that flag plays no part.
    if (adventureCostType == AdventureCostType::FREE) return saveables.isAdventureStarted;
    return GetAvailability() && HasCollectedRung(*this);
}

bool AdventureData::IsWaitingForStart() const {
    // A free adventure that was not started is waiting, though IsUnlocked is still false for it. A
    // star adventure waits only once its rung is collected.
    return !saveables.isAdventureStarted && GetAvailability() && HasCollectedRung(*this);
}

bool AdventureData::IsStartedButFirstMissionUnseen() const {
    return saveables.isAdventureStarted && missionDataList.at(0)->saveables.missionStatus != MapItemStatus::UNLOCKED;
}

int AdventureData::GetStarRequirement() const {
    const Shared<StarReward> rung = RungOf(*this);
    return rung ? rung->starRequirement : -1;
}

Ref<MissionData> AdventureData::GetNextMission() const {
    Log::Message(adventureName);
    const MissionType kind = GetKind();
    const bool isStory = kind == MissionType::STORY_EPISODE_MISSION;
    if (isStory) Log::Message("STORY_EPISODE_MISSION");
    else if (kind == MissionType::SURVIVOR_PREQUEL_MISSION) Log::Message("SURVIVOR_PREQUEL_MISSION");
    else if (kind == MissionType::SIDE_MISSION) Log::Message("SIDE_MISSION");
    else return missionDataList.back();

    const Ref<MissionData> next = FindFirst(missionDataList, [&](const MissionData& mission) {
        const MissionSaveableMetaData& state = mission.saveables;
        // A story mission counts as done with any star, from the latest run too, while the other
        // kinds go by isCompleted. If three story missions have 2, 0 and 0 stars and only the
        // first two are unlocked, the second is next.
        const bool isDone = isStory ? state.starsEarned != 0 || state.starsEarnedLatest != 0 : state.isCompleted;
        return state.missionStatus == MapItemStatus::UNLOCKED && !isDone;
    });
    // When each unlocked mission is done, the last one is returned, even if it is still locked.
    return next ? next : missionDataList.back();
}

int AdventureData::GetLocationID() const {
    const Ref<LocationData> location =
        FindFirst(DataManager::SharedInstance->WorldData()->locationList, [&](const LocationData& candidate) {
            // Finds the holder by the adventure's address and does not read its own locationID
            // field.
            return HasAny(candidate.adventureList, [&](const AdventureData& held) { return &held == this; });
        });
    return location ? location->locationID : -1;
}

bool AdventureData::IsFinishedWithAllStar() const {
    int stars = 0;
    for (const Ref<MissionData>& mission : missionDataList) stars += mission->saveables.starsEarned;
    // Three stars for each mission: four missions need a sum of exactly 12.
    return stars == 3 * static_cast<int>(missionDataList.size());
}

bool AdventureData::IsRewardClaimable() const {
    // Comes first so that a reward cannot be claimed twice.
    if (saveables.isAdventureRewardClaimed) return false;
    switch (GetKind()) {
        case MissionType::STORY_EPISODE_MISSION: return IsFinishedWithAllStar();
        case MissionType::SURVIVOR_PREQUEL_MISSION:
        case MissionType::SIDE_MISSION:
            // One uncompleted mission is enough to hold the reward back; stars do not matter for
            // these kinds.
            return !HasAny(missionDataList, [](const MissionData& mission) { return !mission.GetCompleted(); });
        default: return false;
    }
}

// Lookups by the former UID no longer find this adventure.
void AdventureData::AssignNewUID() { UID = Random::NewGuid(); }

}  // namespace GVLEngine::Data
