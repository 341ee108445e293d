/*
 * Switches a state on and off, draws it and keeps a group down to one that is on. Clicks, Set and
 * SetSilently meet in Change, which stores the state, shows the mark, switches the group's others
 * off and then raises the event. A group holds no list of its own: it picks its members out of the
 * shared list that the Toggle constructor fills.
 */
#include "engine/ui/controls/Toggle.h"

#include "engine/data/Fields.h"
#include "engine/ui/Image.h"
#include "engine/ui/Theme.h"

namespace engine {

DERIVED_FIELDS(Toggle, Control, isOn, label, group, background, mark, onChange)
FIELDS(ToggleGroup, allowNone)

namespace {
// Made on first use, so it exists for the first toggle whatever the order in which static objects
// are built.
RefList<Toggle>& AllToggles() {
    static RefList<Toggle> all;
    return all;
}
}  // namespace

Toggle::Toggle() { AllToggles().AddOnce(this); }

// Change touches the mark only at a flip, so the starting state has to be shown here.
void Toggle::OnWake() { ShowMark(); }

void Toggle::Set(bool on) { Change(on, false); }
void Toggle::SetSilently(bool on) { Change(on, true); }

void Toggle::OnClick(PointerEvent&) {
    if (!interactable) return;
    if (isOn && group && !group->allowNone) return;
    Set(!isOn);
}

void Toggle::Change(bool on, bool silently) {
    if (isOn == on) return;
    // Set before the others go off: if B takes over from A, a handler of A's off event already
    // gets B from ActiveToggle. The others are changed to false, which skips the group loop, so
    // this goes one level deep.
    isOn = on;
    ShowMark();
    if (on && group)
        for (Ref<Toggle> other : group->Toggles())
            if (other != this) other->Change(false, silently);
    if (!silently) onChange.Raise(on);
}

void Toggle::ShowMark() {
    if (mark) mark->object->SetActive(isOn);
}

void Toggle::Paint(Painter& painter, Rect area) {
    if (!DrawsItself() || background) return Theme::DrawLabel(painter, label, area, Theme::Label());
    if (group) {
        const Colour colour = Face(isOn ? Theme::calm : Theme::paperShade);
        const Rect face = Theme::DrawKey(painter, area, colour, isOn || IsPressed());
        const TextStyle letters = isOn ? Theme::KeyLabel(Theme::textSize, LooksUsable()) : Theme::Label();
        return Theme::DrawLabel(painter, label, face, letters);
    }
    const float box = std::min(area.height * 0.7f, 44.0f);
    const Rect square{area.x, area.Centre().y - box / 2, box, box};
    Theme::DrawWell(painter, square, box / 4);
    if (isOn) {
        painter.DrawBox(Theme::Inset(square, 3, 3), box / 5, Face(Theme::calm));
        const Vector2 tick[] = {{square.x + box * 0.24f, square.y + box * 0.5f},
                                {square.x + box * 0.43f, square.y + box * 0.28f},
                                {square.x + box * 0.78f, square.y + box * 0.74f}};
        LineStyle style;
        style.startWidth = style.endWidth = box * 0.14f;
        style.startColour = style.endColour = Theme::paper;
        painter.DrawLine(tick, style);
    }
    const float used = box + Theme::gap;
    Theme::DrawLabel(painter, label, {area.x + used, area.y, area.width - used, area.height},
                     Theme::Label(Theme::textSize, Align::Start));
}

Element::ChildLook Toggle::LookOfChildren(Rect) const { return {{}, LooksUsable() ? 1 : Theme::unusableOpacity}; }

// Builds a fresh list, so a handler that makes a toggle during the loop in Change does not alter
// what is being walked.
RefList<Toggle> ToggleGroup::Toggles() const {
    RefList<Toggle> toggles;
    for (Ref<Toggle> toggle : AllToggles())
        if (toggle->group == this) toggles.Add(toggle);
    return toggles;
}

Ref<Toggle> ToggleGroup::ActiveToggle() const {
    for (Ref<Toggle> toggle : Toggles())
        if (toggle->IsOn()) return toggle;
    return {};
}

}  // namespace engine
