/*
 * Turns the touches of a supply run into edits of the plan. A press gives the touch a TAP status
 * by the tag of what was hit; while it is held, that status may turn into a DRAG one, which acts
 * at once, and the release finishes the action that the status names. The status and the object
 * hit live in the ClickManager, which all three stages read, so the touch may be ended only after
 * the release has been handled. The plan itself belongs to the TacticalController, and its steps
 * are reached through the TacticalDisplayUI above the object hit.
 */
#include "game/battle/control/tactical/IE_MoveYourSqadDragTactics.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "engine/input/Pointer.h"
#include "game/battle/control/hud/Menus.h"
#include "game/battle/control/input/CameraPan.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/control/tactical/Line.h"
#include "game/battle/control/tactical/PlayerInventoryManager.h"
#include "game/battle/control/tactical/TacticalController.h"
#include "game/battle/control/tactical/TacticalDisplayUI.h"
#include "game/battle/control/tactical/TacticalFlag.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/battle/units/weapons/WeaponObject.h"

namespace GVLEngine::PlayState::Events {

using enum TapStatus;
using Data::WeaponType;
using Entity::Hero::HeroAIBehaviour;
using Entity::Tacticals::TacticalDisplayUI;
using Entity::Tacticals::TacticalFlag;
using Management::Tactical::TacticalController;
using Management::Tactical::TacticalOptionType;
using Management::Team::TeamController;

DERIVED_FIELDS(IE_MoveYourSqadDragTactics, TouchHandler)

static TacticalController& Planner() { return *TacticalController::SharedInstance; }
static TeamController& Squad() { return *TeamController::SharedInstance; }
// The planner's steps are already deducted, so the answer can change within one touch, as soon as
// a step or an action is added.
static bool HasActionPoints() {
    return Management::GUI::PlayerInventoryManager::SharedInstance->GetAvailableActionPoints() > 0;
}

static TacticalOptionType ActionOf(SpecialSlot slot) {
    return slot.Of(TacticalOptionType::ATTACK_SPECIAL1, TacticalOptionType::ATTACK_SPECIAL2);
}

// Of the selected hero.
static bool IsSpecial(SpecialSlot slot, WeaponType type) {
    // With no hero selected, or no weapon in the slot, the answer is false for whatever type is
    // asked, so callers that try MELEE and then RANGED do neither.
    const Ref<SceneObject> hero = Squad().GetFirstSelectedHero();
    const auto special = hero ? slot.WeaponOf(*hero->Get<HeroAIBehaviour>()->GetHeroWeaponHandler()) : nullptr;
    return special && special->weaponData->weaponType == type;
}

// The popup is just made inactive, so the button under the touch still exists afterwards and
// `Display` can go on starting from it.
static void PutToolsAway() {
    ClickManager::SharedInstance->DeleteTargetingToolIfExist();
    Planner().HideTacticalControlUI();
    Squad().HideAllHeroRanges();
}

Ref<TacticalDisplayUI> IE_MoveYourSqadDragTactics::Display() {
    // What was hit is a button or an icon, so the display is looked for among its parents. The
    // result is null when nothing was hit or no parent has one.
    return Hub().clickedGameObject ? Hub().clickedGameObject->GetInParents<TacticalDisplayUI>() : nullptr;
}

// ---- the press

// Whatever is beneath these has no part in the touch, or `DoClickOrder` would turn it into one of a hero there.
static bool LiesOverHeroes(TapStatus status) {
    return status == TAP_TACTICAL_FLAG || status == TAP_TACTICAL_DRAGGABLE_AIM_ICON || status == TAP_TACTICAL_CLEAR;
}

void IE_MoveYourSqadDragTactics::OnMouseJustPressed() {
    // The rows give TAP statuses only. A DRAG status comes later, from `Dragged`, once the touch
    // has moved enough for `MeasureDrag`.
    static constexpr TagRule rules[] = {
        {TagRule::Hit, "ClickableEventObject", TAP_CLICKABLE_EVENT_OBJECT},
        {TagRule::Unit, "Outpost", TAP_OUTPOST, "TapOutpost"},
        {TagRule::Unit, "InteractiveTurret", TAP_TURRET, nullptr, "Interactive Turret"},
        {TagRule::Unit, "IngameAchievementObj", TAP_INGAME_ACHIEVEMENT_OBJECT},
        {TagRule::Unit, "Hero", TAP_HERO, heroClickSound},
        {TagRule::Unit, "TacticalFlag", TAP_TACTICAL_FLAG, heroClickSound},
        {TagRule::Unit, "TacticalDraggableAimIcon", TAP_TACTICAL_DRAGGABLE_AIM_ICON, heroClickSound},
        {TagRule::Unit, "TacticalSpecial1Btn", TAP_TACTICAL_SPECIAL1, heroClickSound},
        {TagRule::Unit, "TacticalSpecial2Btn", TAP_TACTICAL_SPECIAL2, heroClickSound},
        {TagRule::Unit, "TacticalWaitBtn", TAP_TACTICAL_WAIT, heroClickSound},
        {TagRule::Unit, "TacticalMoveBtn", TAP_TACTICAL_MOVE, heroClickSound},
        {TagRule::Unit, "TacticalClearBtn", TAP_TACTICAL_CLEAR, heroClickSound},
    };
    if (!engine::Pointer::WentDown()) return;
    if (Hub().tapStatus == TAP_UI_ELEMENT) Log::Message("TAP_UI_ELEMENT recognized in clickmanager");
    if (!BeginTouch()) return;
    Scan(rules);
    if (LiesOverHeroes(Hub().tapStatus)) Hub().clickedGameObjects.Clear();
}

void IE_MoveYourSqadDragTactics::DoClickOrder() {
    // The order matters: the hero is asked for first, so that the buttons asked for after him can
    // take the touch over.
    Prefer("Hero", TAP_HERO);
    Prefer("TacticalSpecial1Btn", TAP_TACTICAL_SPECIAL1);
    Prefer("TacticalSpecial2Btn", TAP_TACTICAL_SPECIAL2);
    Prefer("TacticalMoveBtn", TAP_TACTICAL_MOVE);
    Prefer("TacticalWaitBtn", TAP_TACTICAL_WAIT);
}

// ---- while it is held

static TapStatus Dragged(TapStatus status) {
    switch (status) {
        // A hero stays tapped however far the pointer slips, so the release still selects him and
        // the map does not move. The drags listed with him come back unchanged because this is
        // asked again for as long as the touch is held.
        case TAP_HERO:
        case DRAG_TACTICAL_FLAG:
        case DRAG_TACTICAL_SPECIAL1:
        case DRAG_TACTICAL_SPECIAL2:
        case DRAG_TACTICAL_DRAGGABLE_AIM_ICON:
        case DRAG_TACTICAL_MOVE: return status;
        case TAP_TACTICAL_FLAG: return DRAG_TACTICAL_FLAG;
        case TAP_TACTICAL_SPECIAL1: return DRAG_TACTICAL_SPECIAL1;
        case TAP_TACTICAL_SPECIAL2: return DRAG_TACTICAL_SPECIAL2;
        case TAP_TACTICAL_DRAGGABLE_AIM_ICON: return DRAG_TACTICAL_DRAGGABLE_AIM_ICON;
        case TAP_TACTICAL_MOVE: return DRAG_TACTICAL_MOVE;
        case TAP_TACTICAL_WAIT: return DRAG_TACTICAL_WAIT;
        case TAP_TACTICAL_CLEAR: return DRAG_TACTICAL_CLEAR;
        // A touch that began on the ground, an outpost or a turret gives up its tap here and moves
        // the map instead.
        default: return DRAG_MAP;
    }
}

void IE_MoveYourSqadDragTactics::OnMousePressed() {
    ClickManager& hub = Hub();
    if (!hub.isMousePressed) return Rest();
    if (hub.tapStatus == TAP_UI_ELEMENT) return;
    // This has to come before `Dragged`, which picks the drag by the TAP status: the button or
    // hero must be settled while the touch still counts as a tap.
    DoClickOrder();
    if (MeasureDrag()) hub.tapStatus = Dragged(hub.tapStatus);

    // The order of these tests lets map drags and held special buttons through during the
    // cinematic phase as well; only `HoldPlan` is barred then.
    const TapStatus status = hub.tapStatus;
    if (status == DRAG_MAP) DragMap();
    else if (status == TAP_TACTICAL_SPECIAL1 || status == TAP_TACTICAL_SPECIAL2) Squad().HideAllHeroRanges();
    else if (!Planner().isInCinematicBattlePhase) HoldPlan();
}

void IE_MoveYourSqadDragTactics::DragMap() {
    Hub().DeleteTargetingToolIfExist();
    Planner().HideTacticalControlUI();
    CloseMenus();
    CameraPan::Step(Hub());
}

void IE_MoveYourSqadDragTactics::HoldPlan() {
    switch (Hub().tapStatus) {
        case DRAG_TACTICAL_FLAG:
            PutToolsAway();
            return Hub().clickedGameObject->GetInParents<TacticalFlag>()->FollowPointer();
        case DRAG_TACTICAL_SPECIAL1: return DragSpecial(firstSpecial);
        case DRAG_TACTICAL_SPECIAL2: return DragSpecial(secondSpecial);
        case DRAG_TACTICAL_DRAGGABLE_AIM_ICON: return DragAimIcon();
        case DRAG_TACTICAL_MOVE: return DragMove();
        // There is nothing to drag about these two. `ReleasePlan` has no case for their drags, so
        // pulling the pointer away from such a button cancels it.
        case DRAG_TACTICAL_WAIT:
        case DRAG_TACTICAL_CLEAR: return PutToolsAway();
        default: return;
    }
}

void IE_MoveYourSqadDragTactics::DragSpecial(SpecialSlot slot) {
    const std::string trace = slot.Of("Drag Spec1", "Drag Spec2");
    Squad().HideAllHeroRanges();
    Log::Message(trace);
    const Ref<TacticalDisplayUI> display = Display();
    if (!display) return;
    // Another action in place of one that is paid for costs nothing.
    if (!HasActionPoints() && display->GetAction() == TacticalOptionType::NONE) {
        // Only a step without an action is turned away. An action costs one point whichever it is,
        // so with 0 points left a step that has ATTACK_SPECIAL1 can still change to
        // ATTACK_SPECIAL2.
        Log::Message(trace + " --");
        return PutToolsAway();
    }
    // The action is chosen while the button is still held, not at the release, so the aim below
    // belongs to the right action from the start.
    display->SelectAction(ActionOf(slot));
    // A ranged special follows the pointer on each call. A special of another type, or an empty
    // slot, leaves the aim as it is.
    if (IsSpecial(slot, WeaponType::MELEE)) display->ResetDraggableAimIcon();
    else if (IsSpecial(slot, WeaponType::RANGED)) display->AimAtPointer();
}

void IE_MoveYourSqadDragTactics::DragAimIcon() {
    Squad().HideAllHeroRanges();
    const Ref<TacticalDisplayUI> display = Display();
    // `IsSpecial` looks at the weapons of the first selected hero. Unless that is the owner of
    // this display, the type of somebody else's weapon would decide here.
    if (!display || !Squad().IsOnlyThatHeroSelected(display->ownerHeroAI->object)) return;
    // The two slots stand for different actions, so at most one of them fits. The icon of a step
    // that waits, or that has a melee special, does not move.
    for (const SpecialSlot slot : {firstSpecial, secondSpecial})
        if (display->GetAction() == ActionOf(slot) && IsSpecial(slot, WeaponType::RANGED)) display->AimAtPointer();
}

void IE_MoveYourSqadDragTactics::DragMove() {
    PutToolsAway();
    // The line has to be laid anew on each call, since its dots are gone with the next fixed step.
    // It is a preview only; the step is made in `DropMove`.
    if (const Ref<TacticalDisplayUI> display = Display(); display && HasActionPoints())
        Line::SharedInstance->DrawDashedLine(display->controlUITr->Position(), Hub().actualMousePosition,
                                             "TrajectoryDash");
}

// ---- the release

void IE_MoveYourSqadDragTactics::OnMouseJustReleased() {
    if (!engine::Pointer::WentUp()) return;
    // A tap on the ground and the end of a map drag count during the cinematic phase too. With
    // other statuses the release then does nothing but end the touch.
    if (Hub().tapStatus == TAP) TapGround();
    else if (Hub().tapStatus == DRAG_MAP) Hub().cameraFollowTarget = nullptr;
    else if (!Planner().isInCinematicBattlePhase) ReleasePlan();
    // The cases above read the status and the object of this touch, so this must stay behind them.
    EndTouch();
    // Takes the preview of a dragged move away at once instead of leaving it until the next fixed
    // step.
    Line::SharedInstance->Delete();
}

void IE_MoveYourSqadDragTactics::TapGround() {
    Log::Message("TAP");
    lastTapPosition = engine::Pointer::ScreenPosition();
    CloseOutpostMenu();
    Squad().UnselectAllTeamMember();
    PutToolsAway();
}

void IE_MoveYourSqadDragTactics::ReleasePlan() {
    switch (Hub().tapStatus) {
        case TAP_HERO: return TapHero();
        case TAP_TACTICAL_FLAG: return Hub().clickedGameObject->Get<TacticalFlag>()->OnTap();
        case TAP_TACTICAL_SPECIAL1: return TapSpecial(firstSpecial);
        case TAP_TACTICAL_SPECIAL2: return TapSpecial(secondSpecial);
        case TAP_TACTICAL_WAIT: return TapWait();
        // A tap names no goal, so no step can come of it. It shows the instruction to drag
        // instead, and only if there is a point to spend.
        case TAP_TACTICAL_MOVE:
            if (HasActionPoints()) Planner().ShowMoveDragInstruction();
            return;
        case TAP_TACTICAL_CLEAR: return Planner().ResetStepsFromThis(Display()->object);
        // `HoldPlan` has let the flag follow the pointer all the while, so only the menus are left
        // to close.
        case DRAG_TACTICAL_FLAG:
            Planner().HideTacticalControlUI();
            return CloseOutpostMenu();
        case DRAG_TACTICAL_SPECIAL1: return DropSpecial(firstSpecial);
        case DRAG_TACTICAL_SPECIAL2: return DropSpecial(secondSpecial);
        case TAP_TACTICAL_DRAGGABLE_AIM_ICON:  // it can only be dragged; a tap is for the hero beneath
            // The press emptied the list of hits for this icon, so they must be gathered again
            // before a hero can be found among them.
            Hub().RayCastAllGameObjects();
            Prefer("Hero", TAP_HERO);
            if (Hub().tapStatus == TAP_HERO) TapHero();
            return;
        // The aim was set during the drag; just the targeting tool remains to be removed.
        case DRAG_TACTICAL_DRAGGABLE_AIM_ICON: return Hub().DeleteTargetingToolIfExist();
        case DRAG_TACTICAL_MOVE: return DropMove();
        default: return;
    }
}

void IE_MoveYourSqadDragTactics::TapHero() {
    Planner().HideTacticalControlUI();
    CloseMenus();
    const Ref<SceneObject> hero = Hub().clickedGameObject;
    if (!hero) return;
    Squad().SelectHeroWithTacticalMode(hero);
    const Ref<HeroAIBehaviour> ai = hero->Get<HeroAIBehaviour>();
    // The popup hangs on the hero's own display and not on that of a flag, so what is chosen in it
    // concerns the place where he stands, not a later step.
    Planner().ShowTacticalControlUI(ai->tacticalDisplayUI->controlUITr, ai);
}

void IE_MoveYourSqadDragTactics::TapSpecial(SpecialSlot slot) {
    const Ref<TacticalDisplayUI> display = Display();
    if (!display || !HasActionPoints()) return;
    // A melee special needs no aim, so a tap is enough to choose it. A ranged one needs a point to
    // shoot at, so a tap changes nothing in the plan and only shows how to drag.
    if (IsSpecial(slot, WeaponType::MELEE)) {
        PutToolsAway();
        display->ResetDraggableAimIcon();
        display->SelectAction(ActionOf(slot));
    } else if (IsSpecial(slot, WeaponType::RANGED)) {
        if (slot == firstSpecial) Planner().ShowSpecial1DragInstruction();
        else Planner().ShowSpecial2DragInstruction();
    }
}

void IE_MoveYourSqadDragTactics::TapWait() {
    if (!Display() || !HasActionPoints()) return;
    // The tools go before the action is chosen, and the display is then looked up again from the
    // button, which is hidden but still there.
    PutToolsAway();
    Display()->SelectAction(TacticalOptionType::WAIT);
}

void IE_MoveYourSqadDragTactics::DropSpecial(SpecialSlot slot) {
    Hub().DeleteTargetingToolIfExist();
    // `DragSpecial` has already chosen the action while the button was held. If that took the last
    // point, this test fails and the choice stands.
    if (Display() && HasActionPoints()) Display()->SelectAction(ActionOf(slot));
}

void IE_MoveYourSqadDragTactics::DropMove() {
    if (!HasActionPoints()) return;
    Planner().HideTacticalControlUI();
    CloseOutpostMenu();
    // The display is merely the source. Unless it carries a HeroAIBehaviour itself, the step goes
    // to the first selected hero and gets a flag at the pointer.
    if (Display()) Planner().AddTacticalStep(Display()->object, Hub().actualMousePosition, true);
}

}  // namespace GVLEngine::PlayState::Events
