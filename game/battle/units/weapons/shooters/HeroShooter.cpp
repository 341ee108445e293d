/*
 * Holds what the different shooters share: the set-up of `shot`, the lookup of the hero, the place
 * of fire, timed help for heroes, and the end of the attack. A derived shooter calls the base
 * `Shot` first, does its own work, and calls `OnFinishShooting` last, because that removes the
 * shooter's object.
 */
#include "game/battle/units/weapons/shooters/HeroShooter.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"
#include "game/battle/Lookup.h"
#include "game/battle/Nearest.h"
#include "game/battle/units/bars/EffectDurationController.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/data/units/HeroData.h"

namespace GVLEngine::Entity::Hero::Weapon {

FIELDS(HeroShooter)

void HeroShooter::Shot() { shot = ShotResolver(GetAI(), weaponObject); }
// The qualified call matters: derived shooters call this one from their own `Shot(Vector2)`, and a
// plain `Shot()` would go to their override and carry out a second attack.
void HeroShooter::Shot(Vector2) { HeroShooter::Shot(); }

void HeroShooter::DoShotLight() { ShowPooled("BulletLight", FirePosition()); }

void HeroShooter::ShowShot(Vector2 direction) {
    const Vector3 hands = object->Position() + Vector3(0, 0.45f);
    if (const Ref<SceneObject> effect = MakeDynamic(weaponObject->weaponData->effectPrefab, hands))
        effect->SetRotation(AngleOf(direction));
}

Vector3 HeroShooter::FirePosition() const {
    return (weaponObject->firePoint ? weaponObject->firePoint : Ref<SceneObject>(object))->Position();
}

void HeroShooter::SetTargetEnemy(Ref<SceneObject> enemy) {
    targetEnemy = enemy;
    if (enemy) targetEnemyPos = enemy->Position();
}

// Looks through the parents, so the shooter has to be a child of its hero. Code that runs after
// this call uses `ai` directly.
Ref<HeroAIBehaviour> HeroShooter::GetAI() { return AmongParents(*this, ai); }

// By now he may be firing the other special, which must not be cut short.
static bool IsFiringAnother(const HeroAIBehaviour& hero, const WeaponObject& weapon) {
    return hero.isInTacticalShot && !hero.bodyAnimator->IsInState(weapon.animationTriggerStr);
}

void HeroShooter::OnFinishShooting() {
    if (GetAI() && !IsFiringAnother(*ai, *weaponObject)) ai->Animate("Idle");
    Destroy(object);
}

// ---- help

void HeroShooter::HelpHero(Ref<HeroAIBehaviour> hero, const Help& help) {
    ShowPooled(help.pooledEffect, hero->object->Position());
    PlaySound(weaponObject->weaponData->shotSound, hero->object->Position());
    const Ref<EffectDurationController> bar = hero->GetEffectDurationController();
    // A hero without a bar still gets the effect and the sound, but no timed help.
    if (!bar) return;
    bar->object->SetActive(true);
    bar->Init(help.duration, help.type, help.strength);
}

void HeroShooter::HelpHeroesAround(Vector2 centre, const Help& help) {
    PlaySound(weaponObject->weaponData->impactHitSound, object->Position());
    PlaySound(weaponObject->weaponData->impactExplosionHitSound, weaponObject->aimingPoint);
    for (const Ref<HeroAIBehaviour> hero : HeroesAround(centre, weaponObject->GetAoE()))
        if (help.isForMechanics || hero->GetInstantiatedHeroData()->heroType != HeroType::MECHANIC)
            HelpHero(hero, help);
}

}  // namespace GVLEngine::Entity::Hero::Weapon
