/*
 * Reads taps and drags for the style in which the squad walks to a tapped spot. The press
 * classifies the touched object into a status, a held drag turns that status into a pan, and the
 * release acts on what is left. A tap on the ground is not obeyed at once: it waits for
 * singleTapDelay, and CheckSingleTap gives the order only if the tap is still a first one.
 * Statuses without a case of their own are left to ReleaseInBothStyles.
 */
#include "game/battle/control/input/IE_MoveYourSqad.h"

#include "engine/core/waiting/Scheduler.h"
#include "engine/data/Fields.h"
#include "engine/input/Pointer.h"
#include "engine/render/Camera.h"
#include "game/battle/control/hud/BusPopUp.h"
#include "game/battle/control/hud/Menus.h"
#include "game/battle/control/hud/OutpostFunctionBehaviour.h"
#include "game/battle/control/hud/OutpostUIBehaviour.h"
#include "game/battle/control/hud/OutpostUIButton.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/objects/base/OutpostBehaviour.h"
#include "game/data/ServiceLinks.h"

namespace GVLEngine::PlayState::Events {

using namespace Management::GUI::Outpost;
using engine::Pointer;
using Management::Team::TeamController;
using enum TagRule::Whose;
using enum TapStatus;

DERIVED_FIELDS(IE_MoveYourSqad, SquadTouchHandler)

static constexpr double singleTapDelay = 0.21;  // just longer than a second tap may take

static constexpr TagRule rules[] = {
    {Hit, "Key1 Key2 Key3 Key4 Key5 Shield1 Medkit Ammo1 Ammo2 PetrolAmmo JunkBox LegendaryBox", TAP_SUPPLY},
    {Hit, "Key1Thumb Key2Thumb Key3Thumb Key4Thumb Key5Thumb", TAP_SUPPLY_THUMB},
    {Hit, "Ammo1Thumb Ammo2Thumb MedkitThumb PetrolAmmoThumb Shield1Thumb", TAP_SUPPLY_THUMB},
    {Hit, "PowerUpThumb", TAP_POWERUP_THUMB},
    {Hit, "ClickableEventObject", TAP_CLICKABLE_EVENT_OBJECT},
    {Hit, "ZombiepediaBtn", TAP_ZOMBIEPEDIA, "HeroUIButtonClick", "Zombiepedia"},
    {Hit, "HeroUI_Thumb", TAP_HERO_UI_THUMB, "HeroUIButtonClick"},
    {Hit, "HeroUI_Special1", TAP_HERO_UI_SPECIAL1, "HeroUIButtonClick"},
    {Hit, "HeroUI_Special2", TAP_HERO_UI_SPECIAL2, "HeroUIButtonClick"},
    {Hit, "OutpostButton", TAP_OUTPOST_FUNCTION},
    {Hit, "Door", TAP_DOOR, nullptr, "Door"},
    {Hit, "TeamSelectUIButton", TAP_TEAM_SELECT_BUTTON, "HeroUIButtonClick"},
    {Unit, "Hero", TAP_HERO, "HeroUIButtonClick"},
    {Unit, "Outpost", TAP_OUTPOST, "TapOutpost"},
    {Unit, "InteractiveTurret", TAP_TURRET, nullptr, "Interactive Turret"},
    {Unit, "IngameAchievementObj", TAP_INGAME_ACHIEVEMENT_OBJECT},
};

static void HideBusPopUp() {
    if (BusPopUp::SharedInstance) BusPopUp::SharedInstance->Hide();
}

void IE_MoveYourSqad::OnMouseJustPressed() {
    ClickManager& hub = Hub();
    CountTap();
    hub.RayCastGameObjects();
    hub.RaycastUIElements();
    // A button without a rule must not send the squad to the ground behind it.
    if (!Classify(hub.clickedGameObject, rules) && Pointer::IsOverInterface()) hub.tapStatus = TAP_UI_ELEMENT;
}

void IE_MoveYourSqad::OnClassified(TapStatus status) {
    // The row for TAP_OUTPOST_FUNCTION names no sound, because the click sound belongs to the
    // function behind the button and is looked up here.
    if (status != TAP_OUTPOST_FUNCTION) return;
    if (const auto button = Hub().clickedGameObject->Get<OutpostUIButton>())
        if (const auto function = button->GetOutpostFunctionBehaviour()) function->PlayClickSound();
}

void IE_MoveYourSqad::OnMousePressed() {
    ClickManager& hub = Hub();
    if (!hub.isMousePressed) return Rest();
    // What was touched does not matter: a press on a hero that turns into a drag becomes DRAG_MAP
    // too, so its release is no longer a tap on that hero.
    if (MeasureDrag()) hub.tapStatus = DRAG_MAP;
    if (hub.tapStatus != DRAG_MAP) return;
    HideBusPopUp();
    Pan();
}

// The buttons of the HUD act by themselves. The status stays, so that a pan glides on.
void IE_MoveYourSqad::OnMouseJustReleased() {
    ClickManager& hub = Hub();
    switch (hub.tapStatus) {
        case TAP:
            lastTapPosition = Pointer::ScreenPosition();
            // Only the first tap starts the wait of 0.21 seconds. CheckSingleTap looks at firstTap
            // again when the wait ends, since a second tap may have come in between.
            if (hub.firstTap)
                CallAfter(singleTapDelay, [this, ground = hub.actualMousePosition] {
                    lastTapPosition = Hub().mainCamera->WorldToScreen(ground);  // the camera may have moved on
                    CheckSingleTap();
                });
            break;
        case TAP_OUTPOST: TapOutpost(hub.clickedGameObject); break;
        default: ReleaseInBothStyles();
    }
    LetGo();
    hub.lastMousePosition2D = hub.actualMousePosition;
}

// Clears the selection, the pop-up and an open outpost menu before the new menu is shown. Without
// an object all of that still happens, but no menu opens.
void IE_MoveYourSqad::TapOutpost(Ref<SceneObject> outpost) {
    TeamController::SharedInstance->UnselectAllTeamMember();
    HideBusPopUp();
    CloseOutpostMenu();
    Hub().HoldCamera();  // its ring would slide away
    if (outpost) OutpostUIBehaviour::SharedInstance->Show(outpost->Get<OutpostBehaviour>());
}

void IE_MoveYourSqad::CheckSingleTap() {
    if (!Hub().firstTap) return;
    CloseOutpostMenu();
    // A camera that still followed a target would work against the new order, so the following
    // ends here.
    Hub().cameraFollowTarget = nullptr;
    const Ref<TeamController> team = TeamController::SharedInstance;
    // A group leaves by this return, so the achievement below counts only orders that take the
    // single-hero path.
    if (team->IsMoreThanOneHeroSelected()) return team->MoveTheTeamToPosition(lastTapPosition);
    team->MoveTheSelectedHero(team->GetFirstSelectedHero(), lastTapPosition);
    Data::CountAchievement("Rozuzivado Tactics");
}

}  // namespace GVLEngine::PlayState::Events
