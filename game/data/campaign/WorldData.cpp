/*
 * Walks the campaign tree, from locations to adventures to missions, to find entries, count those
 * that need the player's attention and show windows for newly opened adventures. The finders and
 * counters take a condition and share the same walk, which skips empty locations. Nothing is
 * cached, so each answer reflects the adventures' current state. The popup coroutines show one
 * window at a time and suspend until it is gone.
 */
#include "game/data/campaign/WorldData.h"

#include "engine/core/Log.h"
#include "engine/core/waiting/Task.h"
#include "engine/data/Fields.h"
#include "game/data/Find.h"
#include "game/data/campaign/AdventureData.h"
#include "game/data/campaign/LocationData.h"
#include "game/data/campaign/MissionData.h"
#include "game/data/units/HeroData.h"

namespace GVLEngine::Data {

namespace {

template <class Fits>
Ref<AdventureData> FindAdventure(const WorldData& world, Fits fits) {
    // The search stops at the first location with a match, so the order of locationList decides
    // between several.
    for (const Ref<LocationData>& location : world.locationList)
        if (location)
            if (const Ref<AdventureData> found = FindFirst(location->adventureList, fits)) return found;
    return nullptr;
}

template <class Fits>
int CountAdventures(const WorldData& world, MissionType kind, Fits fits) {
    int count = 0;
    world.ForEachAdventure([&](const AdventureData& adventure) {
        // The kind is tested first, so the condition runs just for adventures of that kind.
        if (adventure.GetKind() == kind && fits(adventure)) ++count;
    });
    return count;
}

bool WaitsForPlayer(const AdventureData& adventure) {
    // A started adventure still counts while its first mission is unseen, so the count does not
    // drop at the start itself.
    return adventure.IsWaitingForStart() || adventure.IsStartedButFirstMissionUnseen();
}

bool HasReward(const AdventureData& adventure) { return adventure.IsRewardClaimable(); }

void LogFound(const std::vector<Ref<AdventureData>>& adventures) {
    Log::Message(fmt::format("Available Heroes priced adventures: {}", adventures.size()));
}

}  // namespace

FIELDS(HeroAcquisitionInfo, locationID, adventureName, missionName)
FIELDS(WorldData, locationList)

Ref<SceneObject> WorldData::unlockUILayerTr;

// The visitor gets a mutable adventure even though the world is const, because the lists hold
// references to records of their own.
void WorldData::ForEachAdventure(const std::function<void(AdventureData&)>& visit) const {
    for (const Ref<LocationData>& location : locationList) {
        if (!location) continue;
        for (const Ref<AdventureData>& adventure : location->adventureList)
            if (adventure) visit(*adventure);
    }
}

Ref<LocationData> WorldData::GetLocationByID(int locationID) const {
    return FindFirst(locationList, [&](const LocationData& location) { return location.locationID == locationID; });
}

Ref<AdventureData> WorldData::GetAdventureByUID(const std::string& adventureUID) const {
    return FindAdventure(*this, [&](const AdventureData& adventure) { return adventure.UID == adventureUID; });
}

Ref<AdventureData> WorldData::GetAdventureOfAMission(Ref<MissionData> missionData) const {
    return FindAdventure(*this, [&](const AdventureData& adventure) {
        // A null mission finds nothing, even if some list has an empty entry.
        return missionData && Contains(adventure.missionDataList, missionData);
    });
}

std::optional<HeroAcquisitionInfo> WorldData::GetLocationInfoOfHero(Ref<HeroData> heroData) const {
    if (!heroData) return {};
    const auto rewardsHero = [&](const MissionData& mission) { return mission.heroDataReward == heroData; };
    for (const Ref<LocationData>& location : locationList) {
        if (!location) continue;
        for (const Ref<AdventureData>& adventure : location->adventureList) {
            if (!adventure) continue;
            // The names are copied into the result, which stays as it is if the records change
            // later.
            if (const Ref<MissionData> mission = FindFirst(adventure->missionDataList, rewardsHero))
                return HeroAcquisitionInfo{location->locationID, adventure->adventureName, mission->title};
        }
    }
    return {};
}

int WorldData::GetCountOfUnlockedSupplyRuns() const {
    int count = 0;
    // Supply runs hang directly on a location, outside its adventures, so ForEachAdventure does
    // not reach them.
    for (const Ref<LocationData>& location : locationList)
        if (location)
            count += CountOf(location->supplyRunList, [](const MissionData& run) {
                return run.saveables.missionStatus == MapItemStatus::UNLOCKED;
            });
    return count;
}

// This and the five below return a number, not a yes or no: two waiting adventures give 2, none
// gives 0.
int WorldData::IsStoryAdventureWaitingForStartExist() const {
    return CountAdventures(*this, MissionType::STORY_EPISODE_MISSION, WaitsForPlayer);
}
int WorldData::IsPrequelAdventureWaitingForStartExist() const {
    return CountAdventures(*this, MissionType::SURVIVOR_PREQUEL_MISSION, WaitsForPlayer);
}
int WorldData::IsEliteAdventureWaitingForStartExist() const {
    return CountAdventures(*this, MissionType::SIDE_MISSION, WaitsForPlayer);
}
int WorldData::IsStoryAdventureHasClaimableRewardExist() const {
    return CountAdventures(*this, MissionType::STORY_EPISODE_MISSION, HasReward);
}
int WorldData::IsPrequelAdventureHasClaimableRewardExist() const {
    return CountAdventures(*this, MissionType::SURVIVOR_PREQUEL_MISSION, HasReward);
}
int WorldData::IsEliteAdventureHasClaimableRewardExist() const {
    return CountAdventures(*this, MissionType::SIDE_MISSION, HasReward);
}

bool WorldData::IsPrequelAdventureWaitingForStartExist(Ref<AdventureData> adventure) const {
    // Narrower than the count of the same name: a started adventure with an unseen first mission
    // is not included. The adventure must not be null.
    return adventure->GetKind() == MissionType::SURVIVOR_PREQUEL_MISSION && adventure->IsWaitingForStart();
}

Task<> WorldData::ShowNewlyUnlockedEliteAdventures(Ref<HeroData> heroData) {
    // The loop stays suspended inside locationList while a window is open, so the list must not be
    // changed in the meantime. A later location is asked for its adventures after the windows of
    // the earlier ones have closed.
    for (const Ref<LocationData>& location : locationList) {
        if (!location) continue;
        const auto found = location->GetUnlockedAdventureRequiresHero(heroData);
        LogFound(found);
        for (const Ref<AdventureData>& adventure : found) co_await ShowUnlockWindow(adventure->unlockUILayerPrefab);
    }
    co_await NextFrame();
}

Task<> WorldData::ShowNewlyUnlockedEliteAdventures(std::vector<Ref<HeroData>> heroDataList) {
    // All adventures are gathered before the first window opens, so closing a window can't alter
    // what is shown next.
    std::vector<Ref<AdventureData>> found;
    for (const Ref<HeroData>& heroData : heroDataList)
        for (const Ref<LocationData>& location : locationList) {
            if (!location) continue;
            // Two new heroes may open the same adventure. It is kept once, at its first place, so
            // the player sees one window for it.
            for (const Ref<AdventureData>& adventure : location->GetUnlockedAdventureRequiresHero(heroData))
                if (!Contains(found, adventure)) found.push_back(adventure);
        }
    LogFound(found);
    for (const Ref<AdventureData>& adventure : found) co_await ShowUnlockWindow(adventure->unlockUILayerPrefab);
    co_await NextFrame();
}

Task<> WorldData::ShowUnlockWindow(Ref<SceneObject> prefab) {
    if (!prefab) co_return;
    // The copy goes under unlockUILayerTr as it is set at this moment. The reference turns false
    // when the window is destroyed, which ends the wait below.
    const Ref<SceneObject> window = MakeCopy(prefab, unlockUILayerTr);
    while (window) co_await NextFrame();
    // One more frame separates this window from whatever the caller shows next.
    co_await NextFrame();
}

}  // namespace GVLEngine::Data
