/*
 * On waking, puts the effect on the last sorting layer, with the highest order an int can hold.
 */
#include "game/startup/ui/CameraInvertAlpha.h"

#include "engine/data/Fields.h"

namespace GVLEngine {

DERIVED_FIELDS(CameraInvertAlpha, engine::ScreenEffect)

void CameraInvertAlpha::OnWake() {
    sortingLayer = engine::SortingLayers::Names().back();
    sortingOrder = std::numeric_limits<int>::max();
}

}  // namespace GVLEngine
