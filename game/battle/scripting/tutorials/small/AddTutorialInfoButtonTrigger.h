#pragma once
#include "game/battle/scripting/framework/GameEventTrigger.h"

namespace GVLEngine::PlayState::Events {

// Gives the HUD an info button, which opens a page when the player wants to read it.
class AddTutorialInfoButtonTrigger : public GameEventTrigger {
public:
    Ref<SceneObject> tutorialWindowPrefab;
    DESCRIBED

private:
    void OnActivated() override;
};

}  // namespace GVLEngine::PlayState::Events
