#pragma once
#include "engine/data/Event.h"
#include "engine/ui/Theme.h"
#include "engine/ui/controls/Control.h"

#include <string>

namespace engine {

class Button : public Control {
public:
    std::string label;
    float textSize = Theme::keyTextSize;
    Colour colour = Theme::accent;  // in the common look ...
    float corner = Theme::corner;   // ... which is round when this is half its size or more
    Event onClick;

    void OnClick(PointerEvent&) override { Press(); }
    void Press();  // as a click does

    std::optional<Vector2> NaturalSize() const override;
    void Paint(Painter& painter, Rect area) override;
    ChildLook LookOfChildren(Rect area) const override;

    DESCRIBED
};

}  // namespace engine
