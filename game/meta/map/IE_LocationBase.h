#pragma once
#include "game/meta/map/InputEventHandler.h"

namespace GVLEngine::LocationStage::Events {

// Drags the map, opens a mission's pin and claims a reward's.
class IE_LocationBase : public InputEventHandler {
public:
    Vector2 lastTapPosition;  // on the screen

    void OnMouseJustPressed() override;
    void OnMousePressed() override;
    void OnMouseJustReleased() override;
    DESCRIBED

private:
    void MoveCameraAgainst(Vector2 offset);
};

}  // namespace GVLEngine::LocationStage::Events
