#pragma once
#include "game/Common.h"

namespace GVLEngine::LocationStage::Events {

class ClickManager;

// Stands beside the `ClickManager`, which calls all three pointer operations in each frame.
class InputEventHandler : public Component {
public:
    virtual void Leave() {}
    virtual void OnMouseJustPressed() {}
    virtual void OnMousePressed() {}
    virtual void OnMouseJustReleased() {}

    ClickManager& GetClickManager();
    DESCRIBED

private:
    Ref<ClickManager> clickManager;
};

}  // namespace GVLEngine::LocationStage::Events
