#pragma once
#include "game/battle/scripting/framework/GameEventTrigger.h"

namespace GVLEngine::PlayState::Events {

// Puts a hand on an object until the player taps that object.
class SimpleHandTutorialOnObjectTrigger : public GameEventTrigger {
public:
    Ref<SceneObject> tutorialHandPrefab;  // taps by itself
    Ref<SceneObject> tutorializedObjectRef;

    void CheckCompletion() override;
    void Complete() override;

    void TryShowTutorialHand();
    void HideTutorialHand();
    DESCRIBED

private:
    void OnActivated() override { TryShowTutorialHand(); }

    Ref<SceneObject> hand;
};

}  // namespace GVLEngine::PlayState::Events
