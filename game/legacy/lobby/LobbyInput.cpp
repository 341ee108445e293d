/*
 * Sorts a lobby touch into a menu button press or a ribbon drag. The press decides first: a touch
 * that began on a button stays a menu tap, and other touches go to the drag helper with both
 * ribbons.
 */
#include "game/legacy/lobby/LobbyInput.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/startup/audio/AudioManager.h"
#include "game/startup/ui/CameraEdgeSmooth.h"

namespace GVLEngine::Deprecated::LobbyState::Events {

DERIVED_FIELDS(ClickManager, TouchHub, episodesCardList, survivorsCardList)

Ref<ClickManager> ClickManager::SharedInstance;

using enum TapStatus;

void ClickManager::OnWake() { BecomeShared(SharedInstance, this); }

void ClickManager::OnMouseJustPressed() {
    // Forgets the ribbon of the previous touch.
    drag = {};
    tapStatus = HasClicked({"ShopBtn", "LimitedOfferBtn"}) ? TAP_MENU_ICON : NONE;
    if (tapStatus == NONE) return;
    PlayUISound("Click1");
    PressMenuButton();
}

void ClickManager::OnMousePressed() {
    if (tapStatus == TAP_MENU_ICON) return;
    drag.Step(*this, {episodesCardList, survivorsCardList});
    // Follows the helper at each step, so it stays NONE until a ribbon is being dragged.
    tapStatus = !drag.dragged ? NONE : drag.dragged == episodesCardList ? DRAG_EPISODE_CARDS : DRAG_SURVIVOR_CARDS;
}

}  // namespace GVLEngine::Deprecated::LobbyState::Events
