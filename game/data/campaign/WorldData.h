#pragma once
#include "game/data/Common.h"

#include <functional>

namespace GVLEngine::Data {

struct AdventureData;
struct HeroData;
struct LocationData;
struct MissionData;

// Where a hero is won.
struct HeroAcquisitionInfo {
    int locationID = 0;
    std::string adventureName, missionName;
    DESCRIBED
};

// The root of the campaign. What is looked for is the first one in the order of the lists, and may be absent.
struct WorldData : Record {
    std::vector<Ref<LocationData>> locationList;

    void ForEachAdventure(const std::function<void(AdventureData&)>& visit) const;
    Ref<LocationData> GetLocationByID(int locationID) const;
    Ref<AdventureData> GetAdventureByUID(const std::string& adventureUID) const;
    Ref<AdventureData> GetAdventureOfAMission(Ref<MissionData> missionData) const;
    std::optional<HeroAcquisitionInfo> GetLocationInfoOfHero(Ref<HeroData> heroData) const;
    int GetCountOfUnlockedSupplyRuns() const;

    // ---- counts, for the map's badges
    int IsStoryAdventureWaitingForStartExist() const;
    int IsPrequelAdventureWaitingForStartExist() const;
    int IsEliteAdventureWaitingForStartExist() const;
    int IsStoryAdventureHasClaimableRewardExist() const;
    int IsPrequelAdventureHasClaimableRewardExist() const;
    int IsEliteAdventureHasClaimableRewardExist() const;

    bool IsPrequelAdventureWaitingForStartExist(Ref<AdventureData> adventure) const;

    // One popup after the other for the elite adventures that a new hero opens; ends when the last one is closed.
    Task<> ShowNewlyUnlockedEliteAdventures(Ref<HeroData> heroData);
    Task<> ShowNewlyUnlockedEliteAdventures(std::vector<Ref<HeroData>> heroDataList);

    // Presents a new hero, support item or adventure; ends when the player has closed the window, at once without one.
    static Task<> ShowUnlockWindow(Ref<SceneObject> prefab);

    // Where the windows are placed. The map's interface sets it.
    static Ref<SceneObject> unlockUILayerTr;
    DESCRIBED
};

}  // namespace GVLEngine::Data
