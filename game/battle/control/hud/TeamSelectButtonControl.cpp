/*
 * Runs the button that selects the whole squad or clears the selection. `OnFrame` picks the face
 * from the number of selected heroes, and `PointerClick` asks for that number again to decide what
 * to do. The press claims the touch before the click acts.
 */
#include "game/battle/control/hud/TeamSelectButtonControl.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/ui/controls/Button.h"
#include "game/battle/control/hud/Menus.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/data/ServiceLinks.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine {

using PlayState::Management::Team::TeamController;

FIELDS(TeamSelectButtonControl, selectAllButtonRef, deselectAllButtonRef, button)
OPERATIONS(TeamSelectButtonControl, PointerDown, PointerClick)
FIELDS(TeamSelectUIButton, controlRef)

Ref<TeamSelectButtonControl> TeamSelectButtonControl::SharedInstance;

void TeamSelectButtonControl::OnWake() { BecomeShared(SharedInstance, this); }

void TeamSelectButtonControl::OnFrame() {
    // While the button is inactive its face is left alone, so it keeps the one for selecting that
    // `SetInactive` has put up.
    if (button->interactable && TeamController::SharedInstance)
        ShowFace(TeamController::SharedInstance->GetSelectedHeroesCount() > 0);
}

void TeamSelectButtonControl::SetActive() { button->interactable = true; }

void TeamSelectButtonControl::SetInactive() {
    ShowFace(false);
    button->interactable = false;
}

void TeamSelectButtonControl::PointerDown() { PlayState::Events::ClickManager::ClaimTouch(); }

void TeamSelectButtonControl::PointerClick() {
    PlayUISound("TapOutpostMenu");
    CloseOutpostMenu();
    const Ref<TeamController> squad = TeamController::SharedInstance;
    if (!squad) return;
    // A partial selection is cleared first: with one hero of four selected, this click selects
    // nobody and the next one all four.
    if (squad->GetSelectedHeroesCount() > 0) return squad->UnselectAllTeamMember();
    isClickedAlready = true;
    squad->SelectAll();
    Data::CountAchievement("Total Commander");
}

void TeamSelectButtonControl::ShowFace(bool isAnySelected) {
    // The namespace is needed, since the class's own `SetActive` would hide the function meant
    // here.
    engine::SetActive(selectAllButtonRef, !isAnySelected);
    engine::SetActive(deselectAllButtonRef, isAnySelected);
}

}  // namespace GVLEngine
