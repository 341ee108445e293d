/*
 * Turns a drag on the battlefield into the aim of a special attack. The press stores its start and
 * a status in the ClickManager, each held call feeds the pointer to the shared targeting tool, and
 * the release fires the special or, in tactical mode, tries it as a planned one. The tool is made
 * by the first drag step that finds none, so the release has nothing to fire if no tool came
 * about. A click on the special's button takes the other way out and puts the hero back to the
 * base weapon.
 */
#include "game/battle/control/input/IE_DoSpecial.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "engine/input/Pointer.h"
#include "game/battle/Effects.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/hud/SpecialSkillsUI.h"
#include "game/battle/control/hud/SpecialSkillsUIControl.h"
#include "game/battle/control/input/ShownSpecial.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/scripting/tutorials/SpecialTutorialTrigger.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/battle/units/weapons/TargetingToolBehaviour.h"
#include "game/battle/units/weapons/WeaponObject.h"

namespace GVLEngine::PlayState::Events {

using namespace Entity::Hero;
using Entity::Hero::UI::SpecialSkillsUIControl;
using Management::GUI::GUIManager;
using Management::Team::TeamController;
using enum TapStatus;

DERIVED_FIELDS(IE_DoSpecial, InputEventHandler)

static constexpr float aimThreshold = 0.75f;

void IE_DoSpecial::OnMouseJustPressed() {
    ClickManager& hub = Hub();
    if (hub.isMousePressed) return;  // a flick out of the special's button aims already
    // A press on the field counts as a drag at once, so the next held call aims without waiting
    // for aimThreshold. A press on the interface is marked, and OnMousePressed then leaves it
    // alone.
    hub.tapStatus = engine::Pointer::IsOverInterface() ? TAP_UI_ELEMENT : DRAG_SPECIAL;
    hub.isMousePressed = true;
    hub.mouseStartPos2D = hub.actualMousePosition;
}

void IE_DoSpecial::OnMousePressed() {
    ClickManager& hub = Hub();
    if (!hub.isMousePressed || hub.tapStatus == TAP_UI_ELEMENT) return;
    // A joystic drag keeps its own status and goes straight on to the aiming; any other status has
    // to be DRAG_SPECIAL already or pass aimThreshold first.
    if (hub.tapStatus != DRAG_SPECIAL_WITH_JOYSTIC) {
        if (MeasureDrag(aimThreshold)) hub.tapStatus = DRAG_SPECIAL;
        if (hub.tapStatus != DRAG_SPECIAL) return;
    }
    OnDragSpecial();
}

void IE_DoSpecial::OnMouseJustReleased() {
    const TapStatus status = Hub().tapStatus;
    if (status == TAP_HERO_UI_SPECIAL1) Log::Message("Special1-en engedem fel");
    if (status == TAP_HERO_UI_SPECIAL2) Log::Message("Special2-n engedem fel");
    const Ref<TargetingToolBehaviour> tool = TargetingToolBehaviour::SharedInstance;
    // Only DRAG_SPECIAL fires. A joystic drag, a tap on the interface or a lost pointer goes on to
    // LetGo without a shot.
    if (tool && status == DRAG_SPECIAL && !engine::Pointer::WasLost()) {
        if (GUIManager::IsTacticalModeOn()) tool->TryDoSpecialInTacticalMode();
        else tool->TryDoSpecial();
    }
    LetGo();
}

static void MakeTool(HeroAIBehaviour& hero, Vector2 pointer) {
    const Ref<HeroWeaponHandler> weapons = hero.GetHeroWeaponHandler();
    if (!weapons->CreateTargetingTool()) return;
    PlaySound(weapons->selectedWeapon->weaponData->targetSound, hero.object->Position());
    if (!GUIManager::IsTacticalModeOn()) return TargetingToolBehaviour::SharedInstance->ForceReset();
    // The link is what IE_MoveYourSqadDrag::DragAim later makes the tool from again, when the
    // player takes hold of the aim icon.
    hero.weaponLinkedToDraggableAim = weapons->selectedWeapon;
    StartPlannedAim(hero, pointer);
}

void IE_DoSpecial::OnDragSpecial() {
    ClickManager& hub = Hub();
    const Ref<SpecialTutorialTrigger> lesson = hub.heroSpecialTutorialTrigger;
    if (lesson) lesson->StopShowClickAndDragAimControl();
    const Vector2 aim = lesson ? lesson->AimFor(hub.actualMousePosition) : Vector2(hub.actualMousePosition);
    const Ref<SceneObject> selected = TeamController::SharedInstance->GetFirstSelectedHero();
    const Ref<HeroAIBehaviour> hero = selected ? selected->Get<HeroAIBehaviour>() : nullptr;
    if (!TargetingToolBehaviour::SharedInstance && hero) MakeTool(*hero, aim);
    // Read anew, because MakeTool may just have filled it. It is still null when no hero is
    // selected or the weapon handler made no tool.
    const Ref<TargetingToolBehaviour> tool = TargetingToolBehaviour::SharedInstance;
    if (!tool) return;
    if (const auto buttons = SpecialSkillsUIControl::SharedInstance->specialsSkillsUI)
        for (const SpecialSlot slot : {firstSpecial, secondSpecial}) buttons->Inactivate(slot);
    tool->DoTargeting(hub.mouseStartPos2D, aim);
    if (hero && GUIManager::IsTacticalModeOn()) PlanAim(*hero, *tool, aim);
}

void IE_DoSpecial::OnClickSpecial(SpecialSlot slot) {
    const std::optional<ShownSpecial> special = ShownSpecial::In(slot);
    // The click counts only while the touch is TAP_UI_ELEMENT, so a touch that is aiming cannot
    // call itself off here.
    if (Hub().tapStatus != TAP_UI_ELEMENT || !special || !special->IsHeroFree() || special->IsSwitchedOn()) return;
    GUIManager::SharedInstance->TryResetHeroUIButtons();
    special->hero->GetHeroWeaponHandler()->SwitchToBase(ControlMode::MOVE_YOUR_SQUAD, true);
}

}  // namespace GVLEngine::PlayState::Events
