#pragma once
#include "game/battle/control/input/InputEventHandler.h"

namespace GVLEngine::PlayState::Events {

// A tap leads a conversation on; one that began before the conversation does not.
class IE_OnDialogue : public InputEventHandler {
public:
    bool tapWasHAppenedNow = false;

    void OnMouseJustPressed() override;
    void OnMouseJustReleased() override;
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events
