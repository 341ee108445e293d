#include "engine/ui/controls/Control.h"

#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/ui/Theme.h"

namespace engine {

DERIVED_FIELDS(Control, Element, interactable)

Colour Control::Tinted(Colour colour) const {
    if (!LooksUsable()) return colour.WithAlpha(colour.a * 0.5f);
    return isPressed ? Theme::Darker(colour) : colour;
}

bool Control::DrawsItself() const {
    for (const Ref<Element> element : object->GetAll<Element>())
        if (element->IsBackground()) return false;
    return true;
}

void Control::OnDisable() {
    isPressed = false;
    if (!looksUsable) unshownTime = 1;  // what is usable when it comes back looks so at once
}

// Else all keys would flicker whenever a screen locks them for a refresh, or one lock follows another.
void Control::OnLateFrame() {
    unshownTime = interactable == looksUsable ? 0 : unshownTime + Time::UnscaledFrame();
    if (unshownTime >= 0.1f) looksUsable = interactable;
}

Colour Control::Face(Colour usable) const { return LooksUsable() ? usable : Theme::faded; }

}  // namespace engine
