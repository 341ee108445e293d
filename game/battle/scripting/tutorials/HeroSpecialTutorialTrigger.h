#pragma once
#include "game/battle/scripting/tutorials/SpecialLesson.h"

namespace GVLEngine::Entity::Hero::Weapon {
class TargetingToolBehaviour;
}

namespace GVLEngine::PlayState::Events {

// The lighter lesson about a special: the HUD's hand points at its button until the goal is reached, and nothing is
// locked. The aiming gesture is shown only where a scene binds it.
class HeroSpecialTutorialTrigger : public SpecialLesson {
public:
    Ref<SceneObject> focusObjectRef;  // what the gesture aims at

    Ref<Entity::Hero::TargetingToolBehaviour> targetingToolBehaviour;  // the one that it made itself

    void Init() override { SetButtonUsable(false); }
    void Refresh() override;
    void CheckCompletion() override;
    void Complete() override;

    void StartShowTheSpecialButton() override;
    void StartShowClickAndDragAimControl();
    void StopShowClickAndDragAimControl();
    void DeleteTargetingToolIfExist();
    DESCRIBED

private:
    Ref<Toggle> TaughtButton() const;
    void SetButtonUsable(bool usable);
    void PointAtButton();
    void Press(bool pressed);
    Routine ShowTapTheSpecialButton();
    Routine ShowClickAndDragAimControl();
    Routine HoldOnHero();
    Routine PullAway();

    engine::RoutineHandle gesture;
};

}  // namespace GVLEngine::PlayState::Events
