#pragma once
#include "engine/core/Vector.h"
#include "engine/ui/Element.h"

namespace engine {

// A widget that reacts to the pointer. It draws itself in the common look, unless its object has a background (an
// Image, a Backdrop): then that is its face. When it is not interactable it changes nothing, but pointer events still
// reach its object.
class Control : public Element {
public:
    static constexpr int order = -50;  // it has changed when handlers on the same object run

    bool interactable = true;

    bool IsPressed() const { return isPressed; }
    Colour Tinted(Colour colour) const;  // as the face shows pressed and unusable

    std::optional<Vector2> NaturalSize() const override { return Vector2{320, 72}; }

    void OnPointerDown(PointerEvent&) override { isPressed = interactable; }
    void OnPointerUp(PointerEvent&) override { isPressed = false; }
    void OnDisable() override;
    void OnLateFrame() override;

    DESCRIBED

protected:
    bool DrawsItself() const;
    bool LooksUsable() const { return looksUsable; }  // a short change does not show
    Colour Face(Colour usable) const;

private:
    bool isPressed = false, looksUsable = true;
    float unshownTime = 1;  // since `interactable` differs, in real seconds; a new control shows it at once
};

}  // namespace engine
