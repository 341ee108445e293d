/*
 * Clamps both axes in each frame, overriding whatever moved the element before. Should a minimum
 * exceed its maximum, the minimum wins, as it is applied last.
 */
#include "game/startup/ui/DragUIObjectEdge.h"

#include "engine/data/Fields.h"
#include "engine/ui/layout/RectPlace.h"

namespace GVLEngine {

FIELDS(DragUIObjectEdge, minPositionX, maxPositionX, minPositionY, maxPositionY)

void DragUIObjectEdge::OnFrame() {
    const Ref<engine::RectPlace> element = Get<engine::RectPlace>();
    const Vector2 place = element->AnchoredPosition();
    element->SetAnchoredPosition({std::max(std::min(place.x, maxPositionX), minPositionX),
                                  std::max(std::min(place.y, maxPositionY), minPositionY)});
}

}  // namespace GVLEngine
