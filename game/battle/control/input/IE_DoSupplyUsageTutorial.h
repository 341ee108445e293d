#pragma once
#include "game/battle/control/input/TouchHandler.h"

namespace GVLEngine::PlayState::Events {

// While supplies are taught, touches are only classified: the buttons of the supplies act by themselves.
class IE_DoSupplyUsageTutorial : public TouchHandler {
public:
    void OnMouseJustPressed() override;
    void OnMouseJustReleased() override { LetGo(); }
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events
