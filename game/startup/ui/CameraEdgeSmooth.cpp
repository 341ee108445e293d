#include "game/startup/ui/CameraEdgeSmooth.h"

#include "engine/data/Fields.h"
#include "game/startup/ui/Tween.h"

namespace GVLEngine {

FIELDS(CameraEdgeSmooth, GUIRectTransform, margin, ribbonWidth)

void CameraEdgeSmooth::OnFirstFrame() {
    ribbon = Get<engine::RectPlace>();
    maxPositionX = static_cast<float>(margin);
    // A ribbon shorter than its frame rests at the left, instead of being pulled to and fro.
    minPositionX = std::min(GUIRectTransform->Size().x - static_cast<float>(margin + ribbonWidth), maxPositionX);
}

void CameraEdgeSmooth::OnFrame() {
    const Vector2 place = ribbon->AnchoredPosition();
    const float limit = std::min(std::max(place.x, minPositionX), maxPositionX);
    isInCollide = place.x != limit;
    if (!isInCollide) return;
    const float x = SmoothDamp(place.x, limit, velocity, 0.05f);
    ribbon->SetAnchoredPosition({std::abs(x - limit) < 0.01f ? limit : x, place.y});  // a spring alone never arrives
}

}  // namespace GVLEngine
