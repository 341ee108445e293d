/*
 * Drags one of several ribbons sideways while the hub reports a press, and lets it glide once that
 * ends. The last step, kept in the hub's lastMousePositionDifference, becomes the speed of the
 * glide. The free functions scroll a ribbon to an x and test a point against a rectangle.
 */
#include "game/legacy/ui/RibbonDrag.h"

#include "engine/core/SceneObject.h"
#include "engine/core/Time.h"
#include "engine/ui/layout/RectPlace.h"
#include "game/legacy/ui/TouchHub.h"
#include "game/startup/ui/CameraEdgeSmooth.h"
#include "game/startup/ui/Tween.h"

namespace GVLEngine::Deprecated {

using engine::RectPlace;

namespace {

// Tests height only. With a controlUI 540 high the scale is 2, so a ribbon with its top at 100 and
// a height of 80 takes presses with y between 580 and 740.
bool IsPressedOn(const TouchHub& hub, RectPlace& ribbon) {
    constexpr float screenHeight = 1080;
    const float scale = screenHeight / hub.controlUI->Get<RectPlace>()->Size().y;
    const float y = hub.mouseStartPos2D.y - screenHeight / 2, top = ribbon.AnchoredPosition().y;
    return y < scale * top && y > scale * (top - ribbon.Size().y);
}

void Move(SceneObject& ribbon, float way) { ribbon.SetPosition(ribbon.Position() + Vector3(way, 0)); }

}  // namespace

void RibbonDrag::Step(TouchHub& hub, std::initializer_list<Ref<CameraEdgeSmooth>> ribbons) {
    if (!hub.isMousePressed) return Glide(hub);
    const float step = hub.actualMousePosition.x - hub.mouseStartPos2D.x;
    hub.lastMousePositionDifference = {step, 0};
    const auto touched = std::ranges::find_if(
        ribbons, [&](const Ref<CameraEdgeSmooth>& ribbon) { return IsPressedOn(hub, *ribbon->Get<RectPlace>()); });
    // Until a ribbon is held the start point stays put, so a slow drag adds up until it counts.
    if (std::abs(step) > TouchHub::dragThreshold && touched != ribbons.end()) dragged = *touched;
    if (!dragged) return;
    Move(*dragged->object, step * Time::fixedStep * 30);
    hub.mouseStartPos2D = hub.actualMousePosition;
}

void RibbonDrag::Glide(TouchHub& hub) {
    // A reference, so the decay lasts between calls: 10 becomes 9.9, then 9.801, until 0.01 ends
    // the glide.
    float& step = hub.lastMousePositionDifference.x;
    if (dragged && (dragged->isInCollide || std::abs(step) <= TouchHub::restThreshold)) dragged = nullptr;
    if (dragged) Move(*dragged->object, step *= 0.99f);
}

float PlaceToShow(RectPlace& card) { return 60 - card.AnchoredPosition().x; }

Routine ScrollRibbonTo(Ref<RectPlace> ribbon, float x) {
    Vector2 place = ribbon->AnchoredPosition();
    // Stops within 0.1 of x, without snapping to it.
    for (float velocity = 0; std::abs(place.x - x) > 0.1f;) {
        place.x = SmoothDamp(place.x, x, velocity, 0.05f);
        ribbon->SetAnchoredPosition(place);
        co_await NextFrame();
    }
    co_await NextFrame();
}

bool IsPointInRT(Vector2 point, RectPlace& rt) {
    const Vector2 way = point - rt.AnchoredPosition();
    return std::abs(way.x) <= rt.Size().x / 2 && std::abs(way.y) <= rt.Size().y / 2;
}

}  // namespace GVLEngine::Deprecated
