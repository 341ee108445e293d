#include "game/meta/heroes/equipment/UpgradeItemsLayerBehaviour.h"

#include "engine/data/Fields.h"

namespace GVLEngine::LocationStage::Heroes {

DERIVED_FIELDS(UpgradeItemsLayerBehaviour, CoachedLayer)

}  // namespace GVLEngine::LocationStage::Heroes
