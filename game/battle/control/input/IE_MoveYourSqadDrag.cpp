/*
 * Reads touches for the style in which heroes are dragged to their goals, and answers the buttons
 * of specials and of turret crews. A press is classified, Promote turns the tap into a drag once
 * the pointer has moved enough, and the held calls then draw the way, plan it or aim. The release
 * gives the move order or handles the tap, and ends the touch. In tactical mode the drags and
 * buttons make plans instead of acting at once, and they report the steps of a running lesson
 * through Learn.
 */
#include "game/battle/control/input/IE_MoveYourSqadDrag.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "engine/input/Pointer.h"
#include "engine/paths/PathGraph.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/hud/MemberButtonsLayout.h"
#include "game/battle/control/hud/Menus.h"
#include "game/battle/control/hud/OutpostUIBehaviour.h"
#include "game/battle/control/input/ShownSpecial.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/control/squad/TeamInventoryManager.h"
#include "game/battle/control/tactical/Line.h"
#include "game/battle/objects/base/OutpostBehaviour.h"
#include "game/battle/objects/deployables/InteractiveTurretBehaviour.h"
#include "game/battle/objects/workplaces/DoorBehaviour.h"
#include "game/battle/scripting/tutorials/SpecialTutorialTrigger.h"
#include "game/battle/scripting/tutorials/TacticalModeTutorialTrigger.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/heroes/HeroRangeCircleBehaviour.h"
#include "game/battle/units/targets/Target.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/battle/units/weapons/TargetingToolBehaviour.h"
#include "game/data/ServiceLinks.h"

namespace GVLEngine::PlayState::Events {

using namespace Entity::Hero;
using namespace Entity::Tools;
using namespace Management::GUI::Outpost;
using Management::GUI::GUIManager;
using Management::GUI::MemberSelection::MemberButtonsLayout;
using Management::Team::TeamController;
using Management::Team::TeamInventoryManager;
using Management::Team::TeamMemberObject;
using Lesson = TacticalModeTutorialTrigger;
using enum TagRule::Whose;
using enum TapStatus;

DERIVED_FIELDS(IE_MoveYourSqadDrag, SquadTouchHandler)
OPERATIONS(IE_MoveYourSqadDrag, TryShotSpecial1BySingleTapInTacticalView, TryShotSpecial2BySingleTapInTacticalView)

static constexpr TagRule rules[] = {
    {Hit, "Key1 Key2 Key3 Key4 Key5", TAP_SUPPLY},
    {Hit, "Key1Thumb Key2Thumb Key3Thumb Key4Thumb Key5Thumb", TAP_SUPPLY_THUMB},
    {Hit, "ClickableEventObject", TAP_CLICKABLE_EVENT_OBJECT},
    {Hit, "Door", TAP_DOOR, nullptr, "Door"},
    {Unit, "Outpost", TAP_OUTPOST, "TapOutpost"},
    {Unit, "TacticalFlag", TAP_TACTICAL_FLAG, "HeroUIButtonClick"},
    {Unit, "InteractiveTurret", TAP_TURRET, nullptr, "Interactive Turret"},
    {Unit, "TacticalDraggableAimIcon", TAP_TACTICAL_DRAGGABLE_AIM_ICON, "HeroUIButtonClick"},
    {Unit, "Hero", TAP_HERO, "HeroUIButtonClick"},
    {Unit, "IngameAchievementObj", TAP_INGAME_ACHIEVEMENT_OBJECT},
};

static TeamController& Team() { return *TeamController::SharedInstance; }
static bool IsPaused() { return GUIManager::IsTacticalModeOn(); }

// Tells the lesson on the tactical pause of a step that the player has taken; false when none is running.
static bool Learn(const ClickManager& hub, bool Lesson::* step) {
    const Ref<Lesson> lesson = hub.tacticalModeTutorialTrigger;
    // A lesson that exists but is not active records nothing, so callers may report a step at any
    // time without checking first.
    if (!lesson || !lesson->eventStatus->isActive) return false;
    (*lesson).*step = true;
    return true;
}

// ---- the press

void IE_MoveYourSqadDrag::OnMouseJustPressed() {
    if (BeginTouch()) Scan(rules);
}

void IE_MoveYourSqadDrag::OnClassified(TapStatus status) {
    // With the old tool gone, the first DragAim of this touch finds none and makes a new one from
    // the weapon linked to the touched hero.
    if (status == TAP_TACTICAL_DRAGGABLE_AIM_ICON && IsPaused()) Hub().ForceDeleteTargetingToolIfExist();
}

// Looks upwards from the touched object, so a part of a hero, or a flag or aim icon that hangs
// below one, leads to the same hero. Null when nothing was touched or no hero is above it.
Ref<HeroAIBehaviour> IE_MoveYourSqadDrag::TouchedHero() {
    const Ref<SceneObject> touched = Hub().clickedGameObject;
    return touched ? touched->GetInParents<HeroAIBehaviour>() : nullptr;
}

// ---- held

void IE_MoveYourSqadDrag::OnMousePressed() {
    ClickManager& hub = Hub();
    if (hub.tapStatus == TAP_UI_ELEMENT) return;
    if (!hub.isMousePressed) {
        // DRAG_HERO is the one status that does not go over to Rest while the pointer is up.
        if (hub.tapStatus != DRAG_HERO) Rest();
        return;
    }
    if (MeasureDrag()) Promote();

    if (hub.tapStatus == DRAG_MAP) {
        // The range circles would otherwise stay on during a pan in tactical mode.
        if (IsPaused()) Team().HideAllHeroRanges();
        return Pan();
    }
    const Ref<HeroAIBehaviour> hero = TouchedHero();
    if (!hero) return;
    if (hub.tapStatus == DRAG_HERO) DragHero(*hero);
    else if (hub.tapStatus == DRAG_TACTICAL_FLAG) DragFlag(*hero);
    else if (hub.tapStatus == DRAG_TACTICAL_DRAGGABLE_AIM_ICON) DragAim(*hero);
}

// Turns the status of a tap into that of a drag: TAP_TACTICAL_FLAG becomes DRAG_TACTICAL_FLAG,
// while TAP_SUPPLY, having no case, becomes DRAG_MAP. It runs on every held call for which
// MeasureDrag reports a drag, so it must leave a drag already begun as it is.
void IE_MoveYourSqadDrag::Promote() {
    TapStatus& status = Hub().tapStatus;
    if (status != DRAG_HERO) Prefer("Hero", TAP_HERO);
    // Looked up after Prefer, so that it matches the object and status which that call leaves
    // behind.
    const Ref<HeroAIBehaviour> hero = TouchedHero();
    const auto pickUp = [&](TapStatus drag) {
        status = drag;
        CloseMenus();
        if (hero) SelectIfNotYet(*hero);
    };
    const auto isHero = [&](const TeamMemberObject& member) { return member.ai == hero; };
    switch (status) {
        case TAP_HERO:
            // A hero outside the team list cannot be picked up. The status then stays TAP_HERO, so
            // the drag neither moves the hero nor pans the map.
            if (hero && std::ranges::any_of(Team().teamMemberObjectList, isHero)) pickUp(DRAG_HERO);
            break;
        case TAP_TACTICAL_FLAG: pickUp(DRAG_TACTICAL_FLAG); break;
        // No menu is closed and nobody selected here; DragAim selects the hero itself when it
        // makes the tool.
        case TAP_TACTICAL_DRAGGABLE_AIM_ICON: status = DRAG_TACTICAL_DRAGGABLE_AIM_ICON; break;
        // Without these cases the default would turn a running drag into a pan on the next held
        // call.
        case DRAG_HERO:
        case DRAG_TACTICAL_FLAG:
        case DRAG_TACTICAL_DRAGGABLE_AIM_ICON: break;
        default: status = DRAG_MAP;
    }
}

static void ShowWay(const HeroAIBehaviour& hero, Vector2 goal) {
    Team().HideAllHeroRanges();
    Line::SharedInstance->DrawDashedLine(hero.GetSelectionPivotPoint(), goal, "TrajectoryDash");
}

// Outside tactical mode this only draws the line, and the hero gets the order on release, from
// OrderMove. In tactical mode the way is also planned anew on every held call, so the plan follows
// the pointer.
void IE_MoveYourSqadDrag::DragHero(HeroAIBehaviour& hero) {
    ShowWay(hero, Hub().actualMousePosition);
    if (!IsPaused()) return;
    hero.PlanWay(Hub().actualMousePosition);
    Learn(Hub(), &Lesson::isTacticalDragLearned);
}

void IE_MoveYourSqadDrag::DragFlag(HeroAIBehaviour& hero) {
    CloseOutpostMenu();
    ShowWay(hero, Hub().actualMousePosition);
    hero.PlanWay(Hub().actualMousePosition);
    Learn(Hub(), &Lesson::isTacticalDragTargetLearned);
}

// Works in two stages. The first call finds no tool, selects the hero and makes one from the
// linked weapon; later calls find it and move the aim. A tool that exists outside tactical mode is
// left alone.
void IE_MoveYourSqadDrag::DragAim(HeroAIBehaviour& hero) {
    ClickManager& hub = Hub();
    if (hub.heroSpecialTutorialTrigger) hub.heroSpecialTutorialTrigger->StopShowClickAndDragAimControl();
    const Ref<TargetingToolBehaviour> tool = TargetingToolBehaviour::SharedInstance;
    if (tool && !IsPaused()) return;
    hero.GetHeroRangeCircleBehaviour()->Show();
    if (tool) {
        // The aim starts at the hero, not at the point of the press as in
        // IE_DoSpecial::OnDragSpecial, because here the player drags the icon itself.
        tool->DoTargeting(hero.object->Position(), hub.actualMousePosition);
        PlanAim(hero, *tool, hub.actualMousePosition);
        if (Learn(hub, &Lesson::isTacticalDragAimLearned)) hero.TryHideTacticalDragAimTutorials();
        return;
    }
    hero.TryHideTacticalDragAimTutorials();
    SelectIfNotYet(hero);
    if (hero.GetHeroWeaponHandler()->CreateTargetingTool(hero.weaponLinkedToDraggableAim))
        StartPlannedAim(hero, hub.actualMousePosition);
}

// ---- the release

static void Dismount(InteractiveTurretBehaviour& turret) {
    if (turret.userHeroAI) turret.userHeroAI->SitOutTurret();  // others notice that it is empty
    turret.TryClear(true);
}

// Finds the turret by comparing the user of each one with the hero, and frees every match.
static void LeaveTurret(Ref<SceneObject> hero) {
    for (const Ref<SceneObject> object : SceneObject::FindAllByTag("InteractiveTurret"))
        if (const auto turret = object->Get<InteractiveTurretBehaviour>(); turret && turret->user == hero)
            Dismount(*turret);
}

// A manned turret is emptied by the tap. An empty one brings up the member buttons, and
// OnClickMemberSelectionButton then sends the chosen hero.
static void TapTurret(Ref<SceneObject> object) {
    CloseOutpostMenu();
    const Ref<InteractiveTurretBehaviour> turret = object ? object->Get<InteractiveTurretBehaviour>() : nullptr;
    if (!turret) return;
    if (turret->user) return Dismount(*turret);
    ClickManager::SharedInstance->HoldCamera();  // the buttons would slide away
    MemberButtonsLayout::SharedInstance->ResetButtons();
    MemberButtonsLayout::SharedInstance->Show(object, 0, 1);
}

static void TapOutpost(Ref<SceneObject> object) {
    // Done before the checks, so a tap on an outpost that is not activated still clears the
    // selection, though it opens no menu and leaves the open ones alone.
    Team().UnselectAllTeamMember();
    const Ref<OutpostBehaviour> outpost = object ? object->Get<OutpostBehaviour>() : nullptr;
    if (!outpost || !outpost->isActivatedForWork) return;
    CloseMenus();
    ClickManager::SharedInstance->HoldCamera();
    OutpostUIBehaviour::SharedInstance->Show(outpost);
}

// Each case breaks out of the switch rather than returning, so EndTouch below runs after every
// kind of touch. Keep it so when adding a case.
void IE_MoveYourSqadDrag::OnMouseJustReleased() {
    ClickManager& hub = Hub();
    const Ref<SceneObject> touched = hub.clickedGameObject;
    switch (hub.tapStatus) {
        case TAP:
            Log::Message("TAP");
            lastTapPosition = engine::Pointer::ScreenPosition();
            CloseOutpostMenu();
            Team().UnselectAllTeamMember();
            break;
        case TAP_DOOR:
            CloseOutpostMenu();
            if (const auto door = touched ? touched->GetInParents<DoorBehaviour>() : nullptr) door->ShowKey();
            break;
        case TAP_SUPPLY:
            hub.cameraFollowTarget = nullptr;
            CloseMenus();
            if (touched) TeamInventoryManager::SharedInstance->TakeUpSupply(touched);
            break;
        case TAP_TURRET: TapTurret(touched); break;
        case TAP_OUTPOST: TapOutpost(touched); break;
        case DRAG_HERO:
            CloseOutpostMenu();
            hub.cameraFollowTarget = nullptr;
            OrderMove();
            break;
        case DRAG_TACTICAL_FLAG: OrderMove(); break;
        // No shot and no order: DragAim has already planned the aim while the icon was held, so
        // only the range circles are left to hide.
        case DRAG_TACTICAL_DRAGGABLE_AIM_ICON: Team().HideAllHeroRanges(); break;
        default: ReleaseInBothStyles();
    }
    EndTouch();
}

// Sends the selection to where the drag ended. A single hero gets a POSITION target at the
// pointer; a group is moved as a whole, by the dragged hero's object if there is one.
void IE_MoveYourSqadDrag::OrderMove() {
    if (IsPaused()) Line::SharedInstance->Delete();
    if (Team().IsMoreThanOneHeroSelected()) {
        if (const Ref<HeroAIBehaviour> leader = TouchedHero()) Team().MoveTheTeamToPosition(Ref(leader->object));
        else Team().MoveTheTeamToPosition();
        return;
    }
    const Shared<Target> target = New<Target>();
    target->targetType = TARGET_TYPE::POSITION;
    target->targetPosition = Hub().actualMousePosition;
    Team().MoveTheSelectedHero(Team().GetFirstSelectedHero(), target);
    Data::CountAchievement("Rozuzivado Tactics");
}

// ---- buttons

void IE_MoveYourSqadDrag::OnClickSpecial(SpecialSlot slot) {
    // Both slots share this method, but only the first one writes to the log.
    const auto trace = [slot](const char* step) {
        if (slot == firstSpecial) Log::Message(step);
    };
    trace("OnClickSpecial1()");
    // Comes before the lookup of the slot, so an aim in progress ends even if the slot turns out
    // to hold no special.
    if (IsPaused()) Hub().ForceDeleteTargetingToolIfExist();
    const std::optional<ShownSpecial> special = ShownSpecial::In(slot);
    if (!special) return;
    CloseMenus();
    if (!special->IsHeroFree()) return;
    trace("Nincs pánik");
    trace("Nem vagyunk turretben");
    trace(special->IsSwitchedOn() ? "Nincs bekapcsolva" : "Be van kapcsolva");
    // A button that is switched off takes back the hero's plans instead of making a new one, and
    // does so without selecting the hero.
    if (!special->IsSwitchedOn()) return Team().ClearTacticalsOfTeamMember(special->hero);
    SelectIfNotYet(*special->hero);
    trace("Ki van jelölve");
    if (!special->IsReady()) return;
    trace("Lehet támadni");
    // Reported only once the special is ready, so a click that is turned down does not complete
    // the step of the lesson.
    Learn(Hub(), &Lesson::isTacticalSpecialLearned);
    trace("OnClickSpecial1() - lényeg kezdete");
    trace(special->IsRanged() ? "WeaponType.RANGED" : "WeaponType.MELEE");

    // A special without aim is planned in tactical mode and fired outside it. One that needs aim
    // goes on to StartAiming in both cases, provided that the hero may aim.
    if (!special->NeedsAim()) return IsPaused() ? special->PlanWithoutAim() : special->FireAtOnce();
    if (!special->MayHeroAim()) return;
    trace("hero okay");
    special->StartAiming();
}

// The short way for a single tap: where OnClickSpecial would start the aiming, this fires at a
// likely target, so the player need not drag at all.
void IE_MoveYourSqadDrag::TryShotSpecialBySingleTap(SpecialSlot slot) {
    const std::optional<ShownSpecial> special = ShownSpecial::In(slot);
    if (!special) return;
    CloseMenus();
    if (!special->IsHeroFree()) return;
    SelectIfNotYet(*special->hero);
    if (!special->IsReady()) return;
    if (!special->NeedsAim()) special->FireAtOnce();
    else if (special->MayHeroAim()) special->FireAtLikelyTarget();
}

// The planning twin of TryShotSpecialBySingleTap. Both of its outcomes are plans: one without aim,
// or one aimed at the closest enemy.
void IE_MoveYourSqadDrag::TryShotSpecialBySingleTapInTacticalView(SpecialSlot slot) {
    if (IsPaused()) Hub().ForceDeleteTargetingToolIfExist();
    const std::optional<ShownSpecial> special = ShownSpecial::In(slot);
    if (!special) return;
    CloseMenus();
    if (!special->IsHeroFree()) return;
    if (!special->IsSwitchedOn()) {
        Log::Message("Be van kapcsolva");
        return Team().ClearTacticalsOfTeamMember(special->hero);
    }
    SelectIfNotYet(*special->hero);
    if (!special->IsReady()) return;
    Learn(Hub(), &Lesson::isTacticalSpecialLearned);
    special->Announce();
    // The special is announced and taken in hand before the choice below, so this holds for both
    // kinds, and also when the hero may not aim and no plan follows.
    special->TakeInHand();
    if (!special->NeedsAim()) special->PlanWithoutAim();
    else if (special->MayHeroAim()) special->PlanAtClosestEnemy();
}

// Sends the hero of the clicked button to the turret that the buttons were shown for. heroAI must
// not be null, as it is used unchecked.
void IE_MoveYourSqadDrag::OnClickMemberSelectionButton(Ref<SceneObject> ownerHeroRef, Ref<HeroAIBehaviour> heroAI) {
    CloseOutpostMenu();
    const Ref<SceneObject> turret = MemberButtonsLayout::SharedInstance->parentEntity;
    // The buttons may belong to something other than a turret, or to nothing any more; then, or if
    // the hero is in panic, they merely close.
    if (!heroAI->IsInPanic() && turret && turret->Tag() == "InteractiveTurret") {
        const Shared<Target> target = New<Target>();
        target->targetType = TARGET_TYPE::TURRET;
        target->targetEntity = turret;
        // The hero walks to a node of the path graph, so the target needs the nearest one that can
        // be walked on as well as the turret itself.
        target->targetNode = PathGraph::SharedInstance->Nearest(turret->Position(), {.walkableOnly = true});
        // A hero who already sits in a turret has to get out before the new move, or the old
        // turret would keep him as its user.
        if (heroAI->IsSittingInTurret()) LeaveTurret(ownerHeroRef);
        heroAI->HideWay();
        Team().MoveOneHeroToEntity(ownerHeroRef, target);
    }
    CloseMemberButtons();
}

}  // namespace GVLEngine::PlayState::Events
