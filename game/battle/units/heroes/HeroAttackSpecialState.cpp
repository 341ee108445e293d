/*
 * Fires one of the hero's two specials along the weapon's stored aimingDirection. Entering raises
 * isInTacticalShot, clears the attacker slots, turns the body and hangs TryShot on the clip's
 * event; leaving lowers the flag again. weaponDefinition decides which weapon GetWeapon hands to
 * these steps.
 */
#include "game/battle/units/heroes/HeroAttackSpecialState.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/data/Fields.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/hud/SpecialSkillsUIControl.h"
#include "game/battle/units/heroes/HeroBodyOnAnimationEvent.h"
#include "game/battle/units/targets/AttackerSlotController.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/battle/units/weapons/WeaponObject.h"

namespace GVLEngine::Entity::Hero::States {

DERIVED_FIELDS(HeroAttackSpecialState, HeroStateBase, weaponDefinition)

void HeroAttackSpecialState::OnEnter() {
    animatorRef = machine;
    if (!GetAI()) return;
    // With shootsFirst the order is kept, so that it outlasts the shot.
    if (!ai->shootsFirst) ai->EndOrder();
    ai->isInTacticalShot = true;
    if (ai->GetAttackerSlots()) ai->GetAttackerSlots()->ClearAll();
    if (const Shared<WeaponObject> weapon = GetWeapon()) ai->SetBodyDirection(weapon->aimingDirection.x);
    // Set before the early return below, so that the shot doesn't depend on the HUD.
    if (const auto body = ai->GetHeroBodyOnAnimationEvent()) body->onShoot = [this] { TryShot(); };

    const Ref<UI::SpecialSkillsUIControl> specials = UI::SpecialSkillsUIControl::SharedInstance;
    if (!specials || !specials->specialsSkillsUI) return;
    specials->specialsSkillsUI->InactivateSpecial1();
    specials->specialsSkillsUI->InactivateSpecial2();
}

static void ResetButtons() {
    using PlayState::Management::GUI::GUIManager;
    if (GUIManager::SharedInstance) GUIManager::SharedInstance->TryResetHeroUIButtons();
}

void HeroAttackSpecialState::TryShot() {
    if (const Shared<WeaponObject> weapon = GetWeapon()) weapon->TryShotDirection(ai, weapon->aimingDirection);
    ResetButtons();
}

void HeroAttackSpecialState::OnExit() {
    // TryShot has reset them already if the event came. A state that is left before its event
    // would otherwise keep them inactive.
    ResetButtons();
    if (GetAI()) ai->isInTacticalShot = false;
}

Shared<WeaponObject> HeroAttackSpecialState::GetWeapon() {
    const Ref<HeroWeaponHandler> handler = ai->GetHeroWeaponHandler();
    // BASE has no special weapon and gives null. What isn't SPECIAL1 after this counts as the
    // second special.
    if (!handler || weaponDefinition == WeaponDefinition::BASE) return nullptr;
    return weaponDefinition == WeaponDefinition::SPECIAL1 ? handler->GetSpecial1WeaponObject()
                                                          : handler->GetSpecial2WeaponObject();
}

}  // namespace GVLEngine::Entity::Hero::States
