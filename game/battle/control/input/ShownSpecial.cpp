/*
 * Carries out a special of the hero whose panel is shown, either now or as a plan for the tactical
 * mode. In gathers hero, weapons and buttons from the panel, the questions tell a caller which way
 * fits, and the actions then aim, fire or plan. Plans are written into the hero's own fields, the
 * linked weapon and the aiming direction, while shots go straight to the weapon.
 */
#include "game/battle/control/input/ShownSpecial.h"

#include "engine/core/Log.h"
#include "engine/render/LineRenderer.h"
#include "engine/ui/controls/Toggle.h"
#include "game/battle/Nearest.h"
#include "game/battle/control/hud/HeroUIControl.h"
#include "game/battle/control/hud/SpecialSkillsUI.h"
#include "game/battle/control/hud/SpecialSkillsUIControl.h"
#include "game/battle/control/hud/TeamSelectButtonControl.h"
#include "game/battle/control/squad/TeamController.h"
#include "game/battle/units/heroes/AllieRadar.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/heroes/HeroRangeCircleBehaviour.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/battle/units/weapons/TargetingToolBehaviour.h"
#include "game/battle/units/weapons/WeaponObject.h"
#include "game/data/units/HeroData.h"

namespace GVLEngine::PlayState::Events {

using namespace Data;
using namespace Entity::Hero;
using namespace Entity::Hero::UI;
using Management::Team::TeamController;

std::optional<ShownSpecial> ShownSpecial::In(SpecialSlot slot) {
    const Ref<SpecialSkillsUIControl> panel = SpecialSkillsUIControl::SharedInstance;
    // Without a complete panel there is no special, so the methods below use the hero unchecked.
    if (!panel || !panel->heroAI || !panel->hero || !panel->heroData) return {};
    ShownSpecial special;
    special.hero = panel->heroAI;
    special.slot = slot;
    special.weapons = panel->heroWeaponHandler;
    special.buttons = panel->specialsSkillsUI;
    return special;
}

Shared<WeaponObject> ShownSpecial::Weapon() const { return slot.WeaponOf(*weapons); }

bool ShownSpecial::IsHeroFree() const { return !hero->IsInPanic() && !hero->IsSittingInTurret(); }
bool ShownSpecial::IsSwitchedOn() const { return slot.Of(buttons->special1, buttons->special2)->IsOn(); }
// False without weapons, so it has to be asked before whatever goes through Weapon, which follows
// the reference unchecked.
bool ShownSpecial::IsReady() const { return weapons && weapons->CheckIfCanAttack(slot.Definition()); }
bool ShownSpecial::IsRanged() const { return Weapon()->weaponData->weaponType == WeaponType::RANGED; }
// A ranged weapon without a targeting tool counts as needing no aim.
bool ShownSpecial::NeedsAim() const { return IsRanged() && Weapon()->weaponData->hasTargetTool; }
bool ShownSpecial::MayHeroAim() const { return hero->heroData->heroType != HeroType::MECHANIC; }

// ---- with an aim

void ShownSpecial::StartAiming() const {
    const Ref<TeamController> team = TeamController::SharedInstance;
    team->SelectHero(hero->object);
    team->Follow(nullptr);
    if (slot == firstSpecial) weapons->SwitchToSpecial1();
    else weapons->SwitchToSpecial2();

    // The thumbs, the button for everybody and the other special go inactive; this special's own
    // button is left as it is.
    for (const Ref<HeroUIControl> thumb : team->GetAllHeroUIControls()) thumb->SetInactive();
    if (const auto selectAll = TeamSelectButtonControl::SharedInstance) selectAll->SetInactive();
    buttons->Inactivate(slot.Other());
    Announce();
}

Ref<SceneObject> ShownSpecial::LikelyTarget() const {
    const auto gives = [this](auto WeaponParameter::* value) {
        // One row with a value above 0 is enough, so the choice of target does not hang on the row
        // in use.
        return std::ranges::any_of(Weapon()->weaponData->parameters, [&](const auto& row) { return row.*value > 0; });
    };
    const Ref<AllieRadar> radar = hero->GetHeroRadar();
    // The order matters: a weapon that both heals and protects from poison seeks the weakest ally.
    // Only one that gives none of these goes for an enemy.
    if (gives(&WeaponParameter::healValue) || gives(&WeaponParameter::temporaryShieldDuration))
        return radar->FindClosestAndWeakestAllie(0, anyDistance);
    if (gives(&WeaponParameter::temporaryPoisonResistDuration))
        return radar->FindClosestAndLowestPoisionResistAllie(0, anyDistance);
    return radar->FindClosestEnemy(0, anyDistance);
}

void ShownSpecial::FireAtLikelyTarget() const {
    const Ref<SceneObject> target = LikelyTarget();
    if (target && slot == firstSpecial) Log::Message("closestEnemy: " + target->Name());
    const Vector2 pivot = hero->GetSelectionPivotPoint();
    // Without a target the way is zero and the shot aims at the hero's own pivot. With the pivot
    // at (0, 0), a target at (6, 8) and a range of 5, the aiming point is (3, 4) and the direction
    // (0.6, 0.8).
    const Vector2 way = target ? Vector2(target->Position()) - pivot : Vector2();
    Weapon()->aimingPoint = pivot + way.Clamped(Weapon()->GetRange());
    Weapon()->PlayAttackAnimation(hero, way.Normalized());
    Announce();
}

void ShownSpecial::PlanAtClosestEnemy() const {
    hero->GetHeroRangeCircleBehaviour()->Show();
    // Hidden until PlanAim has a place for it, so it stays hidden if no targeting tool comes about
    // below.
    SetActive(hero->displayDraggableAttackAimIconGO, false);
    hero->weaponLinkedToDraggableAim = Weapon();
    if (!weapons->CreateTargetingTool(Ref<SceneObject>(hero->object))) return;

    const Ref<SceneObject> enemy = hero->GetHeroRadar()->FindClosestEnemy(0, anyDistance);
    // Needs the tool made above. If the radar finds no enemy, the aim starts at the hero itself.
    StartPlannedAim(*hero, enemy ? Vector2(enemy->Position()) : hero->GetSelectionPivotPoint());
    TargetingToolBehaviour::SharedInstance->TryDoSpecialInTacticalMode();  // which clears the zombies' marks too
}

// ---- without one

void ShownSpecial::FireAtOnce() const {
    Weapon()->PlayAttackAnimation(hero, {});
    Announce();
}

void ShownSpecial::PlanWithoutAim() const {
    // Earlier plans go first, so that the weapon and the zero direction set below are what
    // remains.
    TeamController::SharedInstance->ClearTacticalsOfTeamMember(hero);
    hero->weaponLinkedToDraggableAim = Weapon();
    hero->tacticalAimingDirection = {};
}

void ShownSpecial::TakeInHand() const {
    if (slot == firstSpecial) weapons->SelectSpecial1Weapon();
    else weapons->SelectSpecial2Weapon();
}

void ShownSpecial::Announce() const {
    hero->ForceSpeechVoice(slot.Of(hero->heroData->special1Sound, hero->heroData->special2Sound));
}

void SelectIfNotYet(HeroAIBehaviour& hero) {
    if (!hero.selected) TeamController::SharedInstance->SelectHero(hero.object);
}

void PlanAim(HeroAIBehaviour& hero, const TargetingToolBehaviour& tool, Vector2 towards) {
    if (const Ref<SceneObject> icon = hero.displayDraggableAttackAimIconGO) {
        icon->SetActive(true);
        // The icon marks where the tool ends, while the line is drawn to the wished point; a hero
        // may lack either.
        icon->SetPosition(tool.end);
    }
    hero.tacticalAimingDirection = tool.GetAimingDirection();
    if (hero.lineRendererAttack) hero.lineRendererAttack->points = {hero.object->Position(), towards};
}

void StartPlannedAim(HeroAIBehaviour& hero, Vector2 towards) {
    TargetingToolBehaviour& tool = *TargetingToolBehaviour::SharedInstance;
    tool.SetTacticalModeOn(nullptr);
    tool.ForceReset();
    // The tool must be reset and aimed before PlanAim, which reads its end and direction.
    tool.DoTargeting(hero.GetSelectionPivotPoint(), towards);
    PlanAim(hero, tool, towards);
}

}  // namespace GVLEngine::PlayState::Events
