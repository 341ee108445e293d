/*
 * Raises an event when pressed while interactable, and paints its label on a key, or straight onto
 * the area if DrawsItself() is false.
 */
#include "engine/ui/Button.h"

#include "engine/data/Fields.h"

namespace engine {

DERIVED_FIELDS(Button, Control, label, colour, onClick)

void Button::Press() {
    if (interactable) onClick.Raise();
}

void Button::Paint(Painter& painter, Rect area) {
    const Rect inner = DrawsItself() ? Theme::DrawKey(painter, area, Face(colour), IsPressed()) : area;
    Theme::DrawLabel(painter, label, inner, Theme::Label());
}

}  // namespace engine
