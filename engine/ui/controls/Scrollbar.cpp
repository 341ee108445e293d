/*
 * Turns a press or drag into a value from 0 to 1 and draws a handle that stands for it. Both go
 * through Follow, which asks Handle for the same rectangle that Paint draws, so finger and picture
 * agree. Set raises onChange if the clamped value differs from the old one; SetSilently stores it
 * without the event.
 */
#include "engine/ui/controls/Scrollbar.h"

#include "engine/data/Fields.h"
#include "engine/input/PointerEvent.h"
#include "engine/ui/Theme.h"

#include <algorithm>

namespace engine {

DERIVED_FIELDS(Scrollbar, Control, vertical, value, visibleShare, onChange)

void Scrollbar::Set(float newValue) {
    const float before = value;
    SetSilently(newValue);
    if (value != before) onChange.Raise(value);
}
void Scrollbar::SetSilently(float newValue) { value = std::clamp(newValue, 0.0f, 1.0f); }

void Scrollbar::OnPointerDown(PointerEvent& event) {
    Control::OnPointerDown(event);
    Follow(event);
}
void Scrollbar::OnDrag(PointerEvent& event) { Follow(event); }

void Scrollbar::Follow(PointerEvent& event) {
    if (!interactable) return;
    const Rect area = Place()->Area(), handle = Handle(area);
    const Vector2 point = object->ToLocal(event.worldPosition);
    // The handle's centre goes under the finger: with a height of 200 and a handle of 50, a finger
    // 100 above the bottom gives (100 - 25) / 150 = 0.5. A handle as long as the bar leaves a
    // length of 0, hence the check before dividing.
    const float length = vertical ? area.height - handle.height : area.width - handle.width;
    const float way = vertical ? point.y - area.y - handle.height / 2 : point.x - area.x - handle.width / 2;
    if (length > 0) Set(way / length);
}

Rect Scrollbar::Handle(Rect area) const {
    const float share = std::clamp(visibleShare, 0.08f, 1.0f), start = (1 - share) * value;
    if (vertical) return {area.x, area.y + area.height * start, area.width, area.height * share};
    return {area.x + area.width * start, area.y, area.width * share, area.height};
}

void Scrollbar::Paint(Painter& painter, Rect area) {
    const float radius = std::min(area.width, area.height) / 2;
    if (DrawsItself()) Theme::DrawWell(painter, area, radius);
    painter.DrawBox(Handle(area), radius, Face(IsPressed() ? Theme::Darker(Theme::accent) : Theme::accent),
                    Theme::Line(3));
}

}  // namespace engine
