/*
 * Shows the action of a planned step as an icon and lets the player drag the aim of a special,
 * while TacticalController keeps the step itself and finds it by this component's object. Choosing
 * an action stores it with the planner and switches the icons. Each frame of a drag stores the
 * pointer as the shot position, lets the shared aiming tool correct it for a ranged special, and
 * moves the aim icon and line to the result. Init has to come before a drag, because aiming reads
 * the weapons of ownerHeroAI.
 */
#include "game/battle/control/tactical/TacticalDisplayUI.h"

#include "engine/data/Fields.h"
#include "engine/render/LineRenderer.h"
#include "engine/render/SpriteRenderer.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/input/SpecialSlot.h"
#include "game/battle/control/tactical/TacticalController.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/battle/units/weapons/TargetingToolBehaviour.h"
#include "game/battle/units/weapons/WeaponObject.h"
#include "game/data/units/HeroData.h"

namespace GVLEngine::Entity::Tacticals {

using Hero::HeroWeaponHandler;
using Hero::TargetingToolBehaviour;
using PlayState::Events::ClickManager;
using PlayState::Management::Tactical::TacticalController;
using PlayState::Management::Tactical::TacticalOptionType;

FIELDS(TacticalDisplayUI, displayAttackSpecial1IconGO, displayAttackSpecial2IconGO, displayWaitIconGO,
       displayAttackSpecial1IconSprite, displayAttackSpecial2IconSprite, displayDraggableAttackAimIconGO,
       aimIconActiveGO, aimIconInActiveGO, aimIconClickableGO, lineRendererAttack, controlUITr)

static TacticalController& Planner() { return *TacticalController::SharedInstance; }
static void DeleteTargetingTool() { ClickManager::SharedInstance->DeleteTargetingToolIfExist(); }

// Worked out anew each frame, so the look follows the selection without being told of it. Before
// Init there is no owner and the inactive look shows.
void TacticalDisplayUI::OnFrame() { ShowAimLook(ownerHeroAI && ownerHeroAI->IsSelected()); }

// The hero must already have its instantiated data, since both pictures are read from it at once.
void TacticalDisplayUI::Init(Ref<Hero::HeroAIBehaviour> hero) {
    ownerHeroAI = hero;
    displayAttackSpecial1IconSprite->picture = hero->GetInstantiatedHeroData()->managerIconSpecial1Off;
    displayAttackSpecial2IconSprite->picture = hero->GetInstantiatedHeroData()->managerIconSpecial2Off;
}

void TacticalDisplayUI::ResetUI() {
    ShowIconOf(TacticalOptionType::NONE);
    // Two equal points give the line no length until a drag sets its real end.
    lineRendererAttack->points.assign(2, controlUITr->Position());
    lineRendererAttack->startWidth = lineRendererAttack->endWidth = 0.1f;
    lineRendererAttack->object->SetActive(false);
    DeleteTargetingTool();
    SetActive(displayDraggableAttackAimIconGO, false);
}

// ---- the action

TacticalOptionType TacticalDisplayUI::GetAction() const { return Planner().GetOptionTypeOfTacticalDisplay(object); }

// The choice reaches the planner first, and NONE ends there without touching the icons here. WAIT
// has no target, so an aim left from a special is dropped.
void TacticalDisplayUI::SelectAction(TacticalOptionType type) {
    Planner().HideTacticalControlUI();
    Planner().SetOptionToTacticalDisplay(object, type);
    if (type == TacticalOptionType::NONE) return;
    ShowIconOf(type);
    if (type == TacticalOptionType::WAIT) ResetDraggableAimIcon();
}

// Each icon is compared with the same type, so at most one is on, and NONE turns all three off.
void TacticalDisplayUI::ShowIconOf(TacticalOptionType type) {
    SetActive(displayWaitIconGO, type == TacticalOptionType::WAIT);
    SetActive(displayAttackSpecial1IconGO, type == TacticalOptionType::ATTACK_SPECIAL1);
    SetActive(displayAttackSpecial2IconGO, type == TacticalOptionType::ATTACK_SPECIAL2);
}

// ---- the aim

void TacticalDisplayUI::ResetDraggableAimIcon() {
    SetActive(displayDraggableAttackAimIconGO, false);
    lineRendererAttack->points.clear();
    // The tool is shared by all displays, so one that is aiming for another step must survive
    // this.
    if (OwnsTargetingTool()) DeleteTargetingTool();
}

void TacticalDisplayUI::AimAtPointer() {
    Planner().HideTacticalControlUI();
    SetActive(displayDraggableAttackAimIconGO, true);
    Vector2 aim = ClickManager::SharedInstance->actualMousePosition;
    // Stored before the tool runs, because TryDrawTargeting passes the step's shotPosition on to
    // it. Without this the tool would aim at the point of the frame before.
    Planner().SetAttackPositionToTacticalDisplay(object, aim);
    // The tool's end wins over the pointer: with the pointer at (9, 0) and the tool ending at (6,
    // 0), the second store, the icon and the line all get (6, 0).
    if (TryDrawTargeting()) aim = TargetingToolBehaviour::SharedInstance->end;
    Planner().SetAttackPositionToTacticalDisplay(object, aim);

    displayDraggableAttackAimIconGO->SetPosition(aim);
    lineRendererAttack->object->SetActive(true);
    lineRendererAttack->points = {controlUITr->Position(), aim};
}

// False means the caller keeps the raw pointer as its aim. That is the case without a step or
// hero, for an action that is no special, and for a special that is missing or not RANGED.
bool TacticalDisplayUI::TryDrawTargeting() {
    const auto step = Planner().GetOptionOfTacticalDisplay(object);
    if (!step || !step->actorAI) return false;
    const TacticalOptionType action = step->tacticalOptionType;
    if (action != TacticalOptionType::ATTACK_SPECIAL1 && action != TacticalOptionType::ATTACK_SPECIAL2) return false;
    const SpecialSlot slot = action == TacticalOptionType::ATTACK_SPECIAL1 ? firstSpecial : secondSpecial;
    const auto special = slot.WeaponOf(*ownerHeroAI->GetHeroWeaponHandler());
    if (!special || special->weaponData->weaponType != WeaponType::RANGED) return false;

    const Ref<TargetingToolBehaviour> tool = TargetingToolBehaviour::SharedInstance;
    // Another display's tool is removed, and this frame goes without one. A later frame of the
    // drag that finds no tool makes its own.
    if (tool && !OwnsTargetingTool()) {
        DeleteTargetingTool();
        return false;
    }
    lineRendererAttack->object->SetActive(true);
    ShowAimLook(true);
    if (tool) tool->DoTargeting(controlUITr->Position(), step->shotPosition);
    else MakeTargetingTool(special);
    // The tool was looked up before MakeTargetingTool could run, so the frame that creates one
    // still answers false, and the next frame is the first to aim with it.
    return static_cast<bool>(tool);
}

// It knows its range from its first frame on, and can aim only then.
void TacticalDisplayUI::MakeTargetingTool(Shared<Hero::WeaponObject> special) {
    const Ref<HeroWeaponHandler> weapons = ownerHeroAI->GetHeroWeaponHandler();
    // CreateTargetingTool is not given a weapon, so the special is made the selected one first. It
    // stays selected after the call.
    weapons->selectedWeapon = special;
    if (const Ref<SceneObject> tool = weapons->CreateTargetingTool(this, ownerHeroAI->object))
        tool->Get<TargetingToolBehaviour>()->SetTacticalModeOn(this);
}

// Also false when there is no tool at all, which is why TryDrawTargeting tests for a tool before
// it takes this as someone else's.
bool TacticalDisplayUI::OwnsTargetingTool() const {
    const Ref<TargetingToolBehaviour> tool = TargetingToolBehaviour::SharedInstance;
    return tool && tool->ownerTacticalDisplayUIReference.Get() == this;
}

void TacticalDisplayUI::ShowAimLook(bool isActive) {
    SetActive(aimIconActiveGO, isActive);
    SetActive(aimIconClickableGO, isActive);
    SetActive(aimIconInActiveGO, !isActive);
}

}  // namespace GVLEngine::Entity::Tacticals
