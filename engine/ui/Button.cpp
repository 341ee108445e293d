#include "engine/ui/Button.h"

#include "engine/data/Fields.h"
#include "engine/ui/Theme.h"

namespace engine {

DERIVED_FIELDS(Button, Control, label, onClick)

void Button::Press() {
    if (interactable) onClick.Raise();
}

void Button::Paint(Painter& painter, Rect area) {
    const Rect inner = DrawsItself() ? Theme::DrawKey(painter, area, Face(Theme::accent), IsPressed()) : area;
    Theme::DrawLabel(painter, label, inner, Theme::Label());
}

}  // namespace engine
