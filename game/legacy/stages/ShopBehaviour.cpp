/*
 * Scrolls the shop between its categories, either gliding to the section of a clicked button or
 * following a drag that runs on after release. swipe moves the scrollbar for a short time after
 * each choice, while ShopClickManager tells menu taps from drags.
 */
#include "game/legacy/stages/ShopBehaviour.h"

#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/Scrollbar.h"
#include "engine/ui/layout/RectPlace.h"
#include "game/startup/audio/AudioManager.h"
#include "game/startup/ui/CameraEdgeSmooth.h"

namespace GVLEngine::Deprecated::Shop {

FIELDS(ShopBehaviour, clickManagerRef, cashButton, dieselButton, packagesButton, powersButton, currentButton)
OPERATIONS(ShopBehaviour, Show, Hide)
FIELDS(swipe, scrollbar, contentRT, cashRT, dieselRT, packagesRT, powersRT, shopBehaviourRef)
OPERATIONS(swipe, WhichBtnClicked)
DERIVED_FIELDS(ShopClickManager, TouchHub, categoryListCES)

using enum TapStatusShop;

static void PlayCategorySounds() {
    PlayUISound("Click1");
    PlayUISound("OpenWindow2");
}

void swipe::OnFrame() {
    if (!runIt) return;
    constexpr float firstSectionAt = 240;
    const float sectionAt = std::array{cashRT, dieselRT, packagesRT, powersRT}.at(btnNumber)->AnchoredPosition().x;
    // A section at 1240 in content 2240 wide gives 1000 / 2000, so the bar heads for 0.5 and
    // covers a tenth of the remaining way per frame.
    scrollbar->Set(
        engine::Lerp(scrollbar->Value(), (sectionAt - firstSectionAt) / (contentRT->Size().x - firstSectionAt), 0.1f));
    time += Time::Frame();
    runIt = time <= 1;
}

void swipe::OnLateFrame() {
    // Runs once, to scroll to the button that is current when the shop opens.
    if (!std::exchange(firstScroll, true)) WhichBtnClicked(shopBehaviourRef->currentButton->object->SiblingIndex());
}

void swipe::WhichBtnClicked(int number) {
    PlayCategorySounds();
    // Used as an index into cash, diesel, packages, powers, so the buttons must be in that order
    // and the number from 0 to 3.
    btnNumber = number;
    time = 0;
    runIt = true;
}

void ShopClickManager::OnMouseJustPressed() {
    const bool isMenu = HasClicked({"ShopPremiumMissionsBtn", "ShopCashBtn", "ShopGasolineBtn", "ShopPowerBundlesBtn",
                                    "ShopPremiumHeroesBtn", "ShopPackagesBtn", "ShopDieselBtn"});
    tapStatus = isMenu ? TAP_MENU : TAP;
    if (isMenu) PlayCategorySounds();
}

void ShopClickManager::OnMousePressed() {
    float& step = lastMousePositionDifference.x;
    if (!isMousePressed) {
        const bool isAtEdge = categoryListCES && categoryListCES->isInCollide;
        // After release the list glides on, slowing from 10 to 9.9 to 9.801, until it is nearly at
        // rest or meets the edge.
        if (tapStatus == DRAG_LIST && !isAtEdge && std::abs(step) > restThreshold) step *= 0.99f;
        else tapStatus = NONE;
    } else if (tapStatus != TAP_MENU) {
        step = actualMousePosition.x - mouseStartPos2D.x;
        if (std::abs(step) > dragThreshold) tapStatus = DRAG_LIST;
        // The start follows the pointer only once dragging has begun. Until then small moves add
        // up against the threshold; afterwards step is the move since the last call.
        if (tapStatus == DRAG_LIST) mouseStartPos2D = actualMousePosition;
    }
}

}  // namespace GVLEngine::Deprecated::Shop
