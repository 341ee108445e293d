/*
 * Counts a hero weapon's reload and turns an attack into a shooter. An attack first stores the aim
 * and starts the hero's animation; the shot comes with a later call to `TryShotTarget` or
 * `TryShotDirection`. Both go through `TryShot`, which checks the reload, makes a copy of the
 * shooter under the hero, gives it this weapon, lets it fire and starts the reload again.
 * `coolDownElapsed` joins the two halves: `Reload` raises it and a shot sets it back.
 */
#include "game/battle/units/weapons/WeaponObject.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/core/Log.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Time.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/scripting/tutorials/SpecialTutorialTrigger.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/weapons/shooters/HeroShooter.h"
#include "game/data/units/HeroData.h"

namespace GVLEngine::Entity::Hero::Weapon {

using PlayState::Events::ClickManager;
using PlayState::Management::GUI::GUIManager;

const WeaponParameter& WeaponObject::Row() const { return weaponData->parameters.At(weaponLvl); }
ImpactType WeaponObject::GetImpactType() const { return weaponData->impactType; }
float WeaponObject::GetCoolDown() const { return weaponData->lastParameter.coolDown; }
Ref<SceneObject> WeaponObject::GetTargetingTool() const { return weaponData->targetingTool; }
Ref<SceneObject> WeaponObject::GetShooter() const {
    return weaponData->weaponType == WeaponType::MELEE ? weaponData->meleePrefab : weaponData->shooterPrefab;
}
float WeaponObject::GetRange() const { return static_cast<float>(Row().range) / pixelsPerUnit; }
float WeaponObject::GetAoE() const { return static_cast<float>(Row().aoe) / pixelsPerUnit; }

// ---- reload

void WeaponObject::Reload() {
    // The clock stops once it has passed the threshold, so it doesn't grow while the weapon waits.
    // `delayModifier` divides the threshold and `coolDownMod` scales the speed of the clock: a
    // cooldown of 10 with a `delayModifier` of 2 and a `coolDownMod` of 1 is over after 5 seconds.
    if (coolDownElapsed <= GetCoolDown() / delayModifier) coolDownElapsed += Time::Frame() * coolDownMod;
}

bool WeaponObject::IsReady() const { return coolDownElapsed >= GetCoolDown() / delayModifier; }

bool WeaponObject::CheckIfCanAttack(Ref<HeroAIBehaviour> hero, bool isTalk) {
    if (IsReady()) return true;
    if (isTalk && hero && GUIManager::SharedInstance)
        GUIManager::SharedInstance->Talk(hero->object, "Just a little patience...", 3);
    return false;
}

void WeaponObject::SetReadyToAttack() { coolDownElapsed = GetCoolDown() / delayModifier; }

float WeaponObject::GetCooldownFillAmount() const {
    // A weapon without a cooldown gives 0 here, which also keeps the division from a zero divisor.
    return GetCoolDown() > 0 ? 1 - coolDownElapsed / GetCoolDown() : 0;
}

// A half goes to the even neighbour.
int WeaponObject::GetCooldownStatus() const {
    return static_cast<int>(std::nearbyint(GetCoolDown() - coolDownElapsed));
}

// ---- attack

void WeaponObject::PlayAttackAnimation(Ref<HeroAIBehaviour> hero, Vector3 direction) {
    aimingDirection = direction;
    hero->Animate(animationTriggerStr);
}

void WeaponObject::SwitchIdleAndPlayAttackAnimation(Ref<HeroAIBehaviour> hero, Vector3 direction) {
    hero->PlayAttackAnimation(Shared<WeaponObject>(shared_from_this()), hero, direction);
}

static bool IsSpecialTaught() {
    return ClickManager::SharedInstance && ClickManager::SharedInstance->heroSpecialTutorialTrigger;
}

template <class Shoot>
void WeaponObject::TryShot(Ref<HeroAIBehaviour> hero, Shoot shoot) {
    const Ref<HeroData> heroData = hero->GetInstantiatedHeroData();
    // A ranged hero's base weapon holds its fire while `IsSpecialTaught` is true; his other
    // weapons and heroes of other types go on.
    if (weaponDefinition == WeaponDefinition::BASE && heroData && heroData->heroType == HeroType::RANGED &&
        IsSpecialTaught())
        return;
    if (!CheckIfCanAttack(hero, false)) return;

    const Ref<SceneObject> original = GetShooter();
    const Ref<HeroShooter> shooter =
        original ? MakeCopy(original, hero->object->Position(), hero->object)->Get<HeroShooter>() : nullptr;
    if (!shooter) {
        Log::Error("The weapon \"" + weaponData->name + "\" has no shooter.");
        return;
    }
    // The shooter reads the weapon as soon as it fires, so it must have it before `shoot` runs.
    // `shared_from_this` needs this object to be owned by a shared pointer already.
    shooter->SetWeaponObject(Shared<WeaponObject>(shared_from_this()));
    shoot(*shooter);
    if (!IsSpecialTaught()) coolDownElapsed = 0;  // a lesson can be repeated at once
}

void WeaponObject::TryShotTarget(Ref<HeroAIBehaviour> hero, Vector3 target) { TryShotTarget(hero, target, nullptr); }

void WeaponObject::TryShotTarget(Ref<HeroAIBehaviour> hero, Vector3 target, Ref<SceneObject> targetEnemy) {
    TryShot(hero, [&](HeroShooter& shooter) {
        shooter.SetTarget(target);
        shooter.SetTargetEnemy(targetEnemy);
        shooter.Shot();
    });
}

void WeaponObject::TryShotDirection(Ref<HeroAIBehaviour> hero, Vector3 direction) {
    TryShot(hero, [&](HeroShooter& shooter) { shooter.Shot(Vector2(direction)); });
}

}  // namespace GVLEngine::Entity::Hero::Weapon
