/*
 * Writes a preset sorting order into the sprite of another object when a clip event asks for it. A
 * missing target, or one without a sprite renderer, is passed over.
 */
#include "game/battle/objects/common/ChangeSortingLayerOrder.h"

#include "engine/data/Fields.h"
#include "engine/render/SpriteRenderer.h"

namespace GVLEngine {

FIELDS(ChangeSortingLayerOrder, target, orderInLayer)
EVENTS(ChangeSortingLayerOrder, ChangeOrderInLayer)

void ChangeSortingLayerOrder::ChangeOrderInLayer() {
    if (const auto sprite = target ? target->Get<engine::SpriteRenderer>() : nullptr)
        sprite->sortingOrder = orderInLayer;
}

}  // namespace GVLEngine
