#pragma once
#include "engine/data/Event.h"
#include "engine/ui/controls/Control.h"

#include <string>

namespace engine {

class Image;
class ToggleGroup;

// A switch. A click flips it and raises the change event before the click handlers bound to its object run.
class Toggle : public Control {
public:
    Toggle();

    std::string label;
    Ref<ToggleGroup> group;    // of which only one is on
    Ref<Image> background;
    Ref<Image> mark;  // shown while it is on
    Event onChange;   // on or off; only when it really changes

    bool IsOn() const { return isOn; }
    void Set(bool on);
    void SetSilently(bool on);  // without the event, also for the others of its group

    void OnWake() override;
    void OnClick(PointerEvent&) override;
    void Paint(Painter& painter, Rect area) override;
    ChildLook LookOfChildren(Rect area) const override;

    DESCRIBED

private:
    void Change(bool on, bool silently);
    void ShowMark();
    bool isOn = false;
};

// Keeps at most one of its toggles on. The old one's off event comes before the new one's on event.
class ToggleGroup : public Component {
public:
    bool allowNone = false;  // a click can switch the last one off

    RefList<Toggle> Toggles() const;  // in the order of their making, also those that have not woken
    Ref<Toggle> ActiveToggle() const;

    DESCRIBED
};

}  // namespace engine
