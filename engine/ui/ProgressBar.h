#pragma once
#include "engine/ui/Element.h"

#include <string>

namespace engine {

class Image;

class ProgressBar : public Element {
public:
    float value = 0;  // from 0 to 1
    std::string label;
    Ref<Image> filled;  // shown to the share of the value, instead of the common look

    std::optional<Vector2> NaturalSize() const override { return Vector2{320, 40}; }
    void Paint(Painter& painter, Rect area) override;
    bool Arrange() override;

    DESCRIBED
};

}  // namespace engine
