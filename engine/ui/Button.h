#pragma once
#include "engine/data/Event.h"
#include "engine/ui/Control.h"

#include <string>

namespace engine {

class Button : public Control {
public:
    std::string label;
    Event onClick;

    void OnClick(PointerEvent&) override { Press(); }
    void Press();  // as a click does

    void Paint(Painter& painter, Rect area) override;

    DESCRIBED
};

}  // namespace engine
