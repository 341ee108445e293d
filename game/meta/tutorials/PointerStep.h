#pragma once
#include "game/meta/tutorials/MapStep.h"

namespace GVLEngine::LocationStage {
class StarRewardsGUIBehaviour;
}

namespace GVLEngine::LocationStage::Tutorials {

// A step whose hand taps on one button, while a cover darkens the rest and all other menu and close buttons are locked.
// Completing it frees nothing: that is left to the step that ends its stretch of the chain.
class PointerStep : public MapStep {
public:
    Ref<SceneObject> handCursorGO, handPositionTr;
    Ref<Button> tutorializedButton;

    engine::RoutineHandle showTutorial;

    void Init() override { HideHand(); }
    void Complete() override;
    DESCRIBED

protected:
    void OnActivated() override { showTutorial = StartRoutine(TryShowTapTheButton()); }
    virtual Routine TryShowTapTheButton() = 0;

    void Lock();
    void KeepLocked();  // against whatever has freed a button
    void PointAt(Ref<SceneObject> revealed);
    Routine TapOnce();
    Routine KeepTappingOn(Ref<StarRewardsGUIBehaviour> ladder);
    void PlaceHand();
    void HideHand();
};

}  // namespace GVLEngine::LocationStage::Tutorials
