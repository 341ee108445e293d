/*
 * Copies the layer and order to the renderer on the first frame; after a later change, SetLayer
 * must be called again.
 */
#include "game/battle/objects/vision/MeshRender.h"

#include "engine/data/Fields.h"
#include "engine/render/Drawable.h"
#include "game/battle/Lookup.h"

namespace GVLEngine {

FIELDS(MeshRender, MyRenderer, MySortingLayer, MySortingOrderInLayer)

void MeshRender::SetLayer() {
    if (!OnSameObject(*this, MyRenderer)) return;
    MyRenderer->sortingLayer = MySortingLayer;
    MyRenderer->sortingOrder = MySortingOrderInLayer;
}

}  // namespace GVLEngine
