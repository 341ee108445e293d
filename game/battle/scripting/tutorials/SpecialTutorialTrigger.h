#pragma once
#include "game/battle/scripting/tutorials/SpecialLesson.h"

namespace GVLEngine::PlayState::Events {

// Locks the battle to one special of one hero. A hand taps its button; once the hero aims, another shows the gesture.
// That goes round until the goal is reached. The hero's weapons and the input tell it how far the player has come.
class SpecialTutorialTrigger : public SpecialLesson {
public:
    Ref<SceneObject> handCursorGO;
    // For each style of aiming: where the gesture starts (on the hero unless given), and what it aims at.
    Ref<SceneObject> handStartDragToAimTransform, handStartSlingshotTransform;
    Ref<SceneObject> focusObjectDragToAimRef, focusObjectSlingshotRef;
    bool checkOnlyOnceTap = false;  // it ends when it is paused

    bool isTutorialStopped = false;  // the gesture, since it last started
    bool isTapped = false;

    void Init() override { HideHands(); }
    void CheckCompletion() override;
    void Complete() override;

    void StartShowTheSpecialButton() override;
    void StartShowClickAndDragAimControl();
    void StopShowClickAndDragAimControl();
    void PauseTutorial() override;
    // Where the aim goes for a finger that does as the hand shows: in the tactical pause, too, a slingshot shoots to
    // the other side.
    Vector2 AimFor(Vector2 finger) const;
    DESCRIBED

private:
    void HideHands();
    void SelectHero();
    Ref<SceneObject> Focus() const;
    Vector2 GestureStart() const;
    Routine ShowTapTheSpecialButton();
    Routine ShowClickAndDragAimControl();
    Routine ShowSlingshotAction(float duration);
    void AimWithHand(Vector2 position);
};

}  // namespace GVLEngine::PlayState::Events
