#pragma once
#include "game/battle/scripting/tutorials/CoachedLesson.h"

namespace GVLEngine::PlayState::Events {

// Lasts until the player drags the map.
class ScrollTutorialTrigger : public CoachedLesson {
public:
    void CheckCompletion() override;
    DESCRIBED

private:
    void OnActivated() override { Open(shortPause); }
};

}  // namespace GVLEngine::PlayState::Events
