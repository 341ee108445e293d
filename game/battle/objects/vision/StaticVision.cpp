/*
 * Registers a source that is enabled once the registry has started; until then, the registry finds
 * sources by their tag.
 */
#include "game/battle/objects/vision/StaticVision.h"

#include "engine/data/Fields.h"
#include "game/battle/objects/vision/StaticVisionController.h"

namespace GVLEngine {

FIELDS(StaticVision, radius, makesObjectVisible)

void StaticVision::OnEnable() {
    const Ref<StaticVisionController> registry = StaticVisionController::SharedInstance;
    if (registry && registry->HasStarted()) registry->Add(object);
}

}  // namespace GVLEngine
