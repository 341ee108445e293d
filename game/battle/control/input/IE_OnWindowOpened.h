#pragma once
#include "game/battle/control/input/TouchHandler.h"

namespace GVLEngine::PlayState::Events {

// While a window is open, only its option cards can be touched on the field.
class IE_OnWindowOpened : public TouchHandler {
public:
    void OnMouseJustPressed() override;
    void OnMouseJustReleased() override;
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events
