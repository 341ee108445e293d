/*
 * Maps a finger's place along a line to a value between min and max, and shows it in one of two
 * ways. Follow works out the value and Set stores it through Take, raising onChange on a real
 * change. If filled or handle is set, Arrange moves their anchors to Share() and Paint draws
 * nothing; otherwise Paint draws a groove and a knob.
 */
#include "engine/ui/controls/Slider.h"

#include "engine/data/Fields.h"
#include "engine/input/PointerEvent.h"
#include "engine/ui/Theme.h"

#include <algorithm>

namespace engine {

DERIVED_FIELDS(Slider, Control, min, max, value, filled, handle, onChange)

bool Slider::Take(float newValue) {
    // std::clamp needs an upper end that is not below the lower one, so a max under min counts as
    // min.
    newValue = std::clamp(newValue, min, std::max(min, max));
    return std::exchange(value, newValue) != newValue;
}

void Slider::Set(float newValue) {
    if (Take(newValue)) onChange.Raise(value);
}
void Slider::SetSilently(float newValue) { Take(newValue); }

void Slider::OnPointerDown(PointerEvent& event) {
    Control::OnPointerDown(event);
    Follow(event);
}
void Slider::OnDrag(PointerEvent& event) { Follow(event); }

void Slider::Follow(PointerEvent& event) {
    if (!interactable) return;
    const Rect area = Place()->Area();
    const float knob = handle ? handle->Size().x : area.height;
    const float way = object->ToLocal(event.worldPosition).x - area.x - knob / 2;
    // With min 10, max 20, a width of 240 and a knob of 40, a finger 120 from the left gives 10 +
    // 10 * (100 / 200) = 15. The divisor stays at 1 or more even if the knob fills the width.
    Set(min + (max - min) * std::clamp(way / std::max(area.width - knob, 1.0f), 0.0f, 1.0f));
}

bool Slider::Arrange() {
    const float share = Share();
    const bool changed = (filled && filled->anchorMax.x != share) || (handle && handle->anchorMin.x != share);
    if (filled) filled->anchorMax.x = share;
    if (handle) handle->anchorMin.x = handle->anchorMax.x = share;
    return changed;
}

void Slider::Paint(Painter& painter, Rect area) {
    if (!DrawsItself() || filled || handle) return;
    const float radius = std::min(area.height, 44.0f) / 2, middle = area.Centre().y;
    const Rect groove{area.x, middle - radius * 0.4f, area.width, radius * 0.8f};
    const float at = area.x + radius + (area.width - 2 * radius) * Share();
    Theme::DrawWell(painter, groove, groove.height / 2);
    painter.DrawBox({groove.x, groove.y, at - groove.x, groove.height}, groove.height / 2, Face(Theme::calm),
                    Theme::Line(3));
    painter.DrawCircle({at, middle}, IsPressed() ? radius : radius * 0.9f, Face(Theme::accent), Theme::Line());
}

}  // namespace engine
