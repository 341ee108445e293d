#pragma once
#include "game/battle/scripting/tutorials/BattleLesson.h"

namespace GVLEngine::PlayState::Events {

// Puts a hand on an object until the player taps that object.
class SimpleHandTutorialOnObjectTrigger : public BattleLesson {
public:
    Ref<SceneObject> tutorialHandPrefab;  // taps by itself
    Ref<SceneObject> tutorializedObjectRef;

    void OnDisable() override { HideTutorialHand(); }
    void CheckCompletion() override;

    void TryShowTutorialHand();
    void HideTutorialHand();
    DESCRIBED

private:
    void OnActivated() override { TryShowTutorialHand(); }

    Ref<SceneObject> hand;
};

}  // namespace GVLEngine::PlayState::Events
