/*
 * Shows how to equip by dragging: a hand carries the shelf's first card to the first backpack
 * slot, over and over. The routine waits for the shelf and its card, locks the other buttons and
 * then loops, while CheckCompletion decides at each check whether hand and coach are visible. Once
 * the drag milestone is learned, the routine is stopped and both are removed; Complete then frees
 * the buttons.
 */
#include "game/meta/tutorials/ViewEquipmentFunctionsTutorialTrigger.h"

#include "engine/data/Fields.h"
#include "engine/ui/controls/Button.h"
#include "game/meta/map/LocationUIManager.h"
#include "game/meta/tutorials/CoachedLayer.h"
#include "game/startup/ui/Tween.h"
#include "game/startup/ui/tutorial/HandCursor.h"

namespace GVLEngine::LocationStage::Tutorials {

DERIVED_FIELDS(ViewEquipmentFunctionsTutorialTrigger, MapStep, handCursorGO)

void ViewEquipmentFunctionsTutorialTrigger::CheckCompletion() {
    const Ref<CoachedShelf> shelf = Shelf();
    if (HasLearned(Milestone::LOCATIONS_WAIT_FOR_DRAG_EQUIP)) {
        StopAllRoutines();
        handCursorGO->SetActive(false);
        Destroy(tutorialLayerGO);
    } else {
        // The coach is fetched from the shelf once and kept, so later checks do not activate it
        // again.
        if (shelf && !tutorialLayerGO) SetActive(tutorialLayerGO = shelf->functionsTutorialCoatchGO, true);
        // The routine moves the hand without regard to visibility. It stays hidden until the
        // routine has its card, and whenever the shelf is closed or busy.
        handCursorGO->SetActive(isReadyToCheckDetailsWindow && shelf && !shelf->IsBusy());
    }
    MapStep::CheckCompletion();
}

void ViewEquipmentFunctionsTutorialTrigger::Complete() {
    Learn({Milestone::LOCATIONS_WAIT_FOR_TAP_EQUIPMENTS_MENU});
    Shell().AllowUIButtons();
    MapStep::Complete();
}

Ref<CoachedShelf> ViewEquipmentFunctionsTutorialTrigger::Shelf() {
    return Shell().equipsLayerGO ? Shell().equipsLayerGO->Get<CoachedShelf>() : nullptr;
}

Routine ViewEquipmentFunctionsTutorialTrigger::TryShowDragToEquip() {
    while (!Shelf() || !Shelf()->GetFirstCard()) co_await NextFrame();
    tutorializedButton = Shelf()->GetFirstCard();
    Shell().RemoteUIButtonsExceptForThis(tutorializedButton);
    const Ref<SceneObject> card = tutorializedButton->object, slot = Shelf()->GetFirstBackpackSlot();
    const Ref<Utils::HandCursor> hand = handCursorGO->Get<Utils::HandCursor>();
    hand->SetTr2Follow(card);
    co_await Seconds(0.5f);
    // From here CheckCompletion may show the hand, which has had half a second to settle on the
    // card.
    isReadyToCheckDetailsWindow = true;
    // One round takes 3 seconds: 0.5 at rest, 0.5 pressed, 1 on the way to the slot, 0.5 held
    // there and 0.5 back.
    while (true) {
        hand->SetTr2Follow(card);
        hand->OnRelease();
        co_await Seconds(0.5f);
        hand->OnTap();
        co_await Seconds(0.5f);
        // The hand must let go of the card before the tween moves it, or both would set its
        // position.
        hand->RemoveTr2Follow();
        co_await MoveHandCursorToPosition(card, slot, 1);
        co_await Seconds(0.5f);
        hand->OnRelease();
        co_await MoveHandCursorToPosition(slot, card, 0.5f);
    }
}

Routine ViewEquipmentFunctionsTutorialTrigger::MoveHandCursorToPosition(Ref<SceneObject> start, Ref<SceneObject> target,
                                                                        float smoothTime) {
    // Both positions are read anew at each step, so the hand keeps its path when the shelf moves,
    // and stands still if either object is gone.
    co_await Tween(smoothTime, Clock::Game, [&](float share) {
        if (start && target) handCursorGO->SetPosition(Lerp(start->Position(), target->Position(), share));
    });
}

}  // namespace GVLEngine::LocationStage::Tutorials
