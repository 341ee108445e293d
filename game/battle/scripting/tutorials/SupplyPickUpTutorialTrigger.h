#pragma once
#include "game/battle/scripting/tutorials/BattleLesson.h"

namespace GVLEngine {
class CrateBehaviour;
}

namespace GVLEngine::PlayState::Events {

// When a crate has dropped its supplies, a hand points at one after the other until all are picked up.
class SupplyPickUpTutorialTrigger : public BattleLesson {
public:
    Ref<SceneObject> handCursorGO;  // a child, so that it goes with the lesson
    Ref<CrateBehaviour> crateBehaviour;

    RefList<SceneObject> tutorializedSupplies;  // on the ground, in the order in which they were found
    Ref<SceneObject> nextSupply;

    void Init() override;
    DESCRIBED

private:
    void OnActivated() override { StartRoutine(Teaching()); }
    Routine Teaching();
    bool CollectSupplies();  // whether all have appeared
    void ForgetPickedUp();
};

}  // namespace GVLEngine::PlayState::Events
