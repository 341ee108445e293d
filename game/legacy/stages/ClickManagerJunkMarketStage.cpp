/*
 * Turns presses in the junk market into taps and drags of power-up cards, and runs the info window
 * that suspends them. A press sets tapStatus, movement may turn it into a drag, and the release
 * acts on it, so the three handlers depend on being called in that order. Open changes the hub's
 * control mode, which leaves it without a handler until Close restores the mode.
 */
#include "game/legacy/stages/ClickManagerJunkMarketStage.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/input/Pointer.h"
#include "game/legacy/ui/OldStage.h"
#include "game/meta/heroes/backpack/BackpackManager.h"
#include "game/meta/heroes/backpack/PowerUpStoreCardBehaviour.h"
#include "game/meta/heroes/backpack/PowerUpStoreManager.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine::Deprecated {

DERIVED_FIELDS(ClickManagerJunkMarketStage, StageHub)
FIELDS(JunkMarketInfoWindowBehaviour, animator)
OPERATIONS(JunkMarketInfoWindowBehaviour, Open, Close)
EVENTS(JunkMarketInfoWindowBehaviour, Shake)

Ref<ClickManagerJunkMarketStage> ClickManagerJunkMarketStage::SharedInstance;

namespace {

using namespace LocationStage::Equips;
using enum TapStatusJunkMarketStage;

// The tag sits on the thumb, while the behaviour is looked for among its parents. The result is
// null when something else was pressed.
Ref<PowerUpStoreCardBehaviour> ClickedCard(const TouchHub& hub) {
    return hub.HasClicked({"PowerUpThumb"}) ? hub.clickedGameObject->GetInParents<PowerUpStoreCardBehaviour>()
                                            : nullptr;
}

Ref<SceneObject> RaycastSlotElements() {
    for (const Ref<SceneObject> hit : engine::Pointer::InterfaceHits(engine::Pointer::ScreenPosition()))
        if (hit->Tag() == "PowerUpSlot") return hit;
    return nullptr;
}

}  // namespace

void ClickManagerJunkMarketStage::OnWake() { BecomeShared(SharedInstance, this); }

void ClickManagerJunkMarketStage::OnMouseJustPressed() {
    tapStatus = DoubleClick() ? DOUBLE_TAP : TAP;
    // A card takes precedence over the double tap, so the second of two quick taps on a card still
    // opens its details on release.
    if (ClickedCard(*this)) tapStatus = TAP_CARD;
}

void ClickManagerJunkMarketStage::OnMousePressed() {
    if (!isMousePressed) {
        tapStatus = NONE;
        return;
    }
    const Ref<PowerUpStoreCardBehaviour> card = ClickedCard(*this);
    lastMousePositionDifference = actualMousePosition - mouseStartPos2D;
    // Movement up to the threshold leaves the status as it was, so an unsteady finger still counts
    // as a tap.
    if (lastMousePositionDifference.Length() > dragThreshold)
        tapStatus = card ? DRAG_CARD : clickedGameObject ? TAP_CARD : TAP;
    if (tapStatus != DRAG_CARD || !card) return;
    // The card may come from the shelf or the backpack, so both are told to drop it. This repeats
    // for as long as the drag goes on, so both calls must accept a card that they no longer hold.
    PowerUpStoreManager::SharedInstance->RemovePowerUp(card);
    BackpackManager::SharedInstance->RemovePowerUp(card);
    card->object->SetPosition(actualMousePosition);
}

void ClickManagerJunkMarketStage::OnMouseJustReleased() {
    const Ref<PowerUpStoreCardBehaviour> card = ClickedCard(*this);
    if (card && tapStatus == TAP_CARD) PowerUpStoreManager::SharedInstance->ShowDetails(card->powerUpInventoryItem);
    if (!card || tapStatus != DRAG_CARD) return;
    const Ref<SceneObject> slot = RaycastSlotElements();
    // The drag has taken the card out of both places, so one of them must take it back: if the
    // slot is not free, the card goes to the shelf, even when it came from the backpack.
    if (BackpackManager::SharedInstance->IsFree(slot)) BackpackManager::SharedInstance->AddPowerUp(slot, card);
    else PowerUpStoreManager::SharedInstance->AddPowerUp(card);
}

void JunkMarketInfoWindowBehaviour::Open() {
    object->SetActive(true);
    savedControlMode = std::exchange(ClickManagerJunkMarketStage::SharedInstance->controlMode,
                                     ControlModeJunkMarketStage::ON_WINDOW_OPENED);
}

void JunkMarketInfoWindowBehaviour::Close() {
    PlayUISound("Click1");
    PlayUISound("CloseWindow1");
    ClickManagerJunkMarketStage::SharedInstance->controlMode = savedControlMode;
    animator->SetTrigger("Close");
}

void JunkMarketInfoWindowBehaviour::Shake() { Deprecated::Shake(); }

}  // namespace GVLEngine::Deprecated
