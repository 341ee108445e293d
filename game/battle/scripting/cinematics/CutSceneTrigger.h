#pragma once
#include "game/battle/scripting/framework/GameEventTrigger.h"

namespace GVLEngine::PlayState::Events {

// A node that can end a stretch without the HUD.
class CutSceneTrigger : public GameEventTrigger {
public:
    bool tryRestoreGUIOnEnd = false;

    void Complete() override;
    DESCRIBED
};

}  // namespace GVLEngine::PlayState::Events
