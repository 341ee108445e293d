#include "game/meta/tutorials/PointerStep.h"

#include "engine/data/Fields.h"
#include "engine/ui/controls/Button.h"
#include "game/meta/map/LocationUIManager.h"
#include "game/meta/rewards/StarRewardsGUIBehaviour.h"
#include "game/startup/ui/tutorial/HandCursor.h"

namespace GVLEngine::LocationStage::Tutorials {

DERIVED_FIELDS(PointerStep, MapStep, handCursorGO, handPositionTr, tutorializedButton)

void PointerStep::Complete() {
    Shell().HideTutorialCover();
    MapStep::Complete();
}

void PointerStep::Lock() { Shell().RemoteUIButtonsExceptForThis(tutorializedButton); }

void PointerStep::KeepLocked() {
    if (!Shell().IsButtonsDisabled()) Lock();
}

void PointerStep::PointAt(Ref<SceneObject> revealed) {
    Lock();
    PlaceHand();
    Shell().ShowTutorialCover(revealed);
}

Routine PointerStep::TapOnce() {
    HoldMapInput();
    handCursorGO->SetActive(true);
    PlaceHand();
    co_await handCursorGO->Get<Utils::HandCursor>()->TapOnce();
}

// A ladder that is dragged away comes back: the cover's hole stays where it was laid, and nothing else can be tapped.
Routine PointerStep::KeepTappingOn(Ref<StarRewardsGUIBehaviour> ladder) {
    while (true) {
        co_await TapOnce();
        if (ladder) ladder->ScrollToTargetObject(handPositionTr, 0.3f);
    }
}

// It follows, since the canvas follows the gliding camera and rows scroll.
void PointerStep::PlaceHand() {
    handCursorGO->Get<Utils::HandCursor>()->SetTr2Follow(handPositionTr);
    if (handPositionTr) handCursorGO->SetPosition(handPositionTr->Position());
}

void PointerStep::HideHand() { SetActive(handCursorGO, false); }

}  // namespace GVLEngine::LocationStage::Tutorials
