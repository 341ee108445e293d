/*
 * Describes the fields of a location record, among them its lists of adventures and supply runs.
 */
#include "game/data/LocationData.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"
#include "engine/render/Picture.h"
#include "game/data/AdventureData.h"
#include "game/data/MissionData.h"

namespace GVLEngine::Data {

FIELDS(LocationData, locationID, locationName, cardPic, locationGO, adventureList, supplyRunList)

}  // namespace GVLEngine::Data
