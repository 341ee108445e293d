#pragma once
#include "game/battle/control/input/ClickManager.h"

namespace GVLEngine::PlayState::Events {

// What touches do in one control mode. It stands beside the `ClickManager`, which calls it.
class InputEventHandler : public Component {
public:
    Ref<ClickManager> clickManager;

    Ref<ClickManager> GetClickManager();

    virtual void Leave() {}
    // In this order; a short tap may have all three in one frame.
    virtual void OnMouseJustPressed() {}   // only in the frame of a press
    virtual void OnMousePressed() {}       // in every frame, held or not
    virtual void OnMouseJustReleased() {}  // only in the frame of a release
    DESCRIBED

protected:
    static constexpr float dragThreshold = 0.2f;  // world units

    ClickManager& Hub() { return *GetClickManager(); }
    // Notes the drag so far; true when it is longer than this.
    bool MeasureDrag(float threshold = dragThreshold);
    void LetGo();  // nothing is pressed or touched; the status stays
};

}  // namespace GVLEngine::PlayState::Events
