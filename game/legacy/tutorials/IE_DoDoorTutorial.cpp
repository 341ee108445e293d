/*
 * A press is judged when it begins and acted on when it ends, with the hub's tapStatus carrying
 * the verdict between the two methods.
 */
#include "game/legacy/tutorials/IE_DoDoorTutorial.h"

#include "engine/data/Fields.h"
#include "game/battle/control/hud/MemberButtonsLayout.h"
#include "game/battle/control/hud/Menus.h"
#include "game/battle/control/input/ClickManager.h"

namespace GVLEngine::Deprecated {

DERIVED_FIELDS(IE_DoDoorTutorial, GVLEngine::PlayState::Events::InputEventHandler, tutorializedDoorRef)

using GVLEngine::PlayState::Events::TapStatus;
using GVLEngine::PlayState::Management::GUI::MemberSelection::MemberButtonsLayout;

void IE_DoDoorTutorial::OnMouseJustPressed() {
    Hub().isMousePressed = true;
    Hub().RayCastGameObjects();
    Hub().RaycastUIElements();
    const Ref<SceneObject> touched = Hub().clickedGameObject;
    // The tag alone would let other doors through, so the object itself has to match too; a touch
    // on nothing counts as a plain TAP.
    const bool isTheDoor = touched && touched->Tag() == "Door" && touched == tutorializedDoorRef;
    Hub().tapStatus = isTheDoor ? TapStatus::TAP_DOOR : TapStatus::TAP;
}

void IE_DoDoorTutorial::OnMouseJustReleased() {
    if (Hub().tapStatus == TapStatus::TAP_DOOR) {
        CloseOutpostMenu();
        MemberButtonsLayout::SharedInstance->ResetButtons();
        MemberButtonsLayout::SharedInstance->Show(tutorializedDoorRef, 0, 1);
    }
    // Reached after either kind of tap, not just one on the door.
    LetGo();
}

}  // namespace GVLEngine::Deprecated
