#pragma once
#include "engine/ui/Element.h"

namespace engine {

// Makes its object modal: it dims the whole screen behind the object, whatever the rectangle, and takes every touch
// that nothing in front of it takes. It comes before a Panel on the same object.
class Backdrop : public Element {
public:
    Colour colour{0.10f, 0.08f, 0.13f, 0.62f};

    bool Covers(Vector2, Rect) const override { return true; }
    void Paint(Painter& painter, Rect area) override;
    bool IsBackground() const override { return true; }

    DESCRIBED
};

}  // namespace engine
