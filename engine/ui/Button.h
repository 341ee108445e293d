#pragma once
#include "engine/data/Event.h"
#include "engine/ui/Control.h"
#include "engine/ui/Theme.h"

#include <string>

namespace engine {

class Button : public Control {
public:
    std::string label;
    Colour colour = Theme::accent;  // in the common look
    Event onClick;

    void OnClick(PointerEvent&) override { Press(); }
    void Press();  // as a click does

    void Paint(Painter& painter, Rect area) override;

    DESCRIBED
};

}  // namespace engine
