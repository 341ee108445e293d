#pragma once
#include "game/battle/scripting/framework/GameEventTrigger.h"

namespace GVLEngine {
class ExplosiveBehaviour;
}

namespace GVLEngine::PlayState::Events {

// Blows up explosives, and completes when the last explosion has ended.
class ExplosionTrigger : public GameEventTrigger {
public:
    std::vector<Ref<ExplosiveBehaviour>> explosives;
    std::vector<Ref<SceneObject>> destroyableObjects;
    bool cinematicDetonation = false;  // the camera goes to this node

    bool endProcessStarted = false;

    void OnActivated() override { StartRoutine(StartExplosion()); }
    void CheckCompletion() override;
    bool CheckIfAllExploded() const;
    DESCRIBED

private:
    Routine StartExplosion();
    Routine EndExplosion();
};

}  // namespace GVLEngine::PlayState::Events
