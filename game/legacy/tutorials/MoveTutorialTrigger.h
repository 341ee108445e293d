#pragma once
#include "game/battle/scripting/triggers/logic/CheckpointTrigger.h"

namespace GVLEngine::Entity::Hero {
class HeroAIBehaviour;
}

namespace GVLEngine::PlayState::Events::Deprecated {

// A checkpoint for one hero, to which a hand shows the drag: once, and again after each drag of the player's.
// The hand keeps real time.
class MoveTutorialTrigger : public CheckpointTrigger {
public:
    Ref<SceneObject> handReference;
    Ref<AnimationMachine> handAnimator;

    Ref<Entity::Hero::HeroAIBehaviour> tutorializedHeroAI;
    bool isInstructionAnimationOnExecute = true;

    void OnFrame() override;
    void CheckVisibility() override;
    void CheckCompletion() override;
    DESCRIBED

private:
    void FollowTouch();
    void StartHand();
    void StopHand();
    Routine ShowClickAndDragToPositionControl();
    Routine HoldHandPressedOnHeroForSecond(float time);
    Routine MoveTheHandToPosition(Ref<SceneObject> hero);

    engine::RoutineHandle handSequence;
};

}  // namespace GVLEngine::PlayState::Events::Deprecated
