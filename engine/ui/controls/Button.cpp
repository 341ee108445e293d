/*
 * Raises onClick for a click or a call of Press while interactable, and draws a key with a label
 * unless a background on its object replaces that key.
 */
#include "engine/ui/controls/Button.h"

#include "engine/data/Fields.h"

namespace engine {

DERIVED_FIELDS(Button, Control, label, textSize, colour, corner, onClick)

void Button::Press() {
    if (interactable) onClick.Raise();
}

std::optional<Vector2> Button::NaturalSize() const {
    if (!DrawsItself()) return {};
    constexpr float leastWidth = 220, margins = 64;
    // A label 100 wide gives the least width of 220, one 200 wide gives 264.
    const float width = Painter::MeasureText(label, Theme::Label(textSize)).x + margins;
    return Vector2{std::max(leastWidth, width), Theme::keyHeight};
}

void Button::Paint(Painter& painter, Rect area) {
    const Rect inner = DrawsItself() ? Theme::DrawKey(painter, area, Face(colour), IsPressed(), corner) : area;
    Theme::DrawLabel(painter, label, inner, Theme::KeyLabel(textSize, LooksUsable()));
}

Element::ChildLook Button::LookOfChildren(Rect area) const {
    if (!DrawsItself()) return {};
    // The same travel as in DrawKey, so children go down with the face.
    return {{0, IsPressed() ? -Theme::KeyTravel(area) : 0}, LooksUsable() ? 1 : Theme::unusableOpacity};
}

}  // namespace engine
