#include "game/data/WorldData.h"

#include "engine/data/Fields.h"
#include "game/data/Find.h"
#include "game/data/LocationData.h"

namespace GVLEngine::Data {

FIELDS(HeroAcquisitionInfo, locationID, adventureName, missionName)
FIELDS(WorldData, locationList)

Ref<SceneObject> WorldData::unlockUILayerTr;

Ref<LocationData> WorldData::GetLocationByID(int locationID) const {
    return FindFirst(locationList, [&](const LocationData& location) { return location.locationID == locationID; });
}

}  // namespace GVLEngine::Data
