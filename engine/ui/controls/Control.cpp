#include "engine/ui/controls/Control.h"

#include "engine/data/Fields.h"
#include "engine/ui/Theme.h"

namespace engine {

DERIVED_FIELDS(Control, Element, interactable)

Colour Control::Tinted(Colour colour) const {
    if (!interactable) return colour.WithAlpha(colour.a * 0.5f);
    return isPressed ? Theme::Darker(colour) : colour;
}

bool Control::DrawsItself() const {
    for (const Ref<Element> element : object->GetAll<Element>())
        if (element->IsBackground()) return false;
    return true;
}

Colour Control::Face(Colour usable) const { return interactable ? usable : Theme::faded; }

}  // namespace engine
