#pragma once
#include "game/battle/scripting/framework/GameEventTrigger.h"

namespace GVLEngine::PlayState::Events {

// The HUD leaves, the bars come and everybody freezes, until an `EndCinematicTrigger`.
class StartCinematicTrigger : public GameEventTrigger {
public:
    std::vector<Ref<GameEventTrigger>> triggersToComplete;  // once the bars are in
    Ref<SceneObject> objectToZoomIn;

    void OnActivated() override { StartRoutine(PlayCutScene()); }
    DESCRIBED

private:
    Routine PlayCutScene();
};

}  // namespace GVLEngine::PlayState::Events
