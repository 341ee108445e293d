/*
 * Finds locations, adventures and the adventure that a mission belongs to by walking down from the
 * world's list of locations. What no location holds is therefore not found, and the result is then
 * null.
 */
#include "game/data/WorldData.h"

#include "engine/data/Fields.h"
#include "game/data/AdventureData.h"
#include "game/data/Find.h"
#include "game/data/LocationData.h"
#include "game/data/MissionData.h"

#include <algorithm>

namespace GVLEngine::Data {

namespace {

template <class Fits>
Ref<AdventureData> FindAdventure(const WorldData& world, Fits fits) {
    // Goes through locations in list order and stops at the first fitting adventure, so an earlier
    // location wins over a later one. Empty location entries are skipped.
    for (const Ref<LocationData>& location : world.locationList)
        if (location)
            if (const Ref<AdventureData> found = FindFirst(location->adventureList, fits)) return found;
    return nullptr;
}

}  // namespace

FIELDS(HeroAcquisitionInfo, locationID, adventureName, missionName)
FIELDS(WorldData, locationList)

Ref<SceneObject> WorldData::unlockUILayerTr;

Ref<LocationData> WorldData::GetLocationByID(int locationID) const {
    return FindFirst(locationList, [&](const LocationData& location) { return location.locationID == locationID; });
}

Ref<AdventureData> WorldData::GetAdventureByUID(const std::string& adventureUID) const {
    return FindAdventure(*this, [&](const AdventureData& adventure) { return adventure.UID == adventureUID; });
}

Ref<AdventureData> WorldData::GetAdventureOfAMission(Ref<MissionData> missionData) const {
    return FindAdventure(*this, [&](const AdventureData& adventure) {
        const auto& missions = adventure.missionDataList;
        // Compares the mission records themselves. A null mission belongs to no adventure, even if
        // a list has an empty entry.
        return missionData && std::find(missions.begin(), missions.end(), missionData) != missions.end();
    });
}

}  // namespace GVLEngine::Data
