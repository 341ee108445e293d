#pragma once
#include "engine/core/Fadeable.h"
#include "engine/ui/Element.h"

namespace engine {

// Fades its object and everything below it, each part from the opacity it has. It shows nothing itself and changes
// nothing about touches: switch off what has faded away.
class FadeGroup : public Element, public Fadeable {
public:
    FadeGroup() { catchesTouch = false; }

    float alpha = 1;

    float Opacity() const override;

    float Alpha() const override { return alpha; }
    void SetAlpha(float newAlpha) override { alpha = newAlpha; }

    DESCRIBED
};

}  // namespace engine
