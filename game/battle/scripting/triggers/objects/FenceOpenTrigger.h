#pragma once
#include "game/battle/scripting/framework/GameEventTrigger.h"

namespace GVLEngine {
class FenceBehaviour;
}

namespace GVLEngine::PlayState::Events {

// Opens fences. It ends by destroying itself and never marks its status, so it can't be a mission's success condition.
class FenceOpenTrigger : public GameEventTrigger {
public:
    std::vector<Ref<FenceBehaviour>> fences;
    std::vector<Ref<SceneObject>> destroyableObjects;
    bool isCinematic = false;  // bars and camera only: HUD and control are left to the nodes around it

    void OnActivated() override { StartRoutine(StartOpeningFences()); }
    void CheckCompletion() override;
    void Complete() override;
    bool CheckIfAllExploded() const;  // all are open
    DESCRIBED

private:
    Routine StartOpeningFences();
    Routine Closing();

    bool isClosing = false;
};

}  // namespace GVLEngine::PlayState::Events
