#pragma once
#include "engine/core/Fadeable.h"
#include "engine/ui/Element.h"

namespace engine {

// The background of a window. It fades with everything on it.
class Panel : public Element, public Fadeable {
public:
    float alpha = 1;

    std::optional<Vector2> NaturalSize() const override { return Vector2{760, 520}; }
    void Paint(Painter& painter, Rect area) override;
    bool IsBackground() const override { return true; }
    float Opacity() const override { return alpha; }

    float Alpha() const override { return alpha; }
    void SetAlpha(float newAlpha) override { alpha = newAlpha; }

    DESCRIBED
};

}  // namespace engine
