/*
 * Fills the locations layer on its first frame with one card per location, in the order of the
 * world's list. Each copy gets its location through Init right after it is made.
 */
#include "game/meta/adventures/LocationLayerBehaviour.h"

#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/campaign/WorldData.h"
#include "game/meta/adventures/LocationCardBehaviour.h"

namespace GVLEngine::LocationStage::Locations {

FIELDS(LocationLayerBehaviour, contentTr, locationCardPrefab)

void LocationLayerBehaviour::OnFirstFrame() {
    for (const Ref<Data::LocationData>& location : DataManager::SharedInstance->WorldData()->locationList)
        MakeCopy(locationCardPrefab, contentTr)->Get<LocationCardBehaviour>()->Init(location);
}

}  // namespace GVLEngine::LocationStage::Locations
