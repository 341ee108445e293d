/*
 * Carries out attacks that start from the hero's own position and are over within one call. `Shot`
 * prepares `shot`, picks the handler for the weapon's impact type, and ends by removing the
 * shooter. The two damage handlers strike a destructible object instead of zombies while the hero
 * is clearing one; the others shield the hero himself, or heal, stun or boost within the weapon's
 * area.
 */
#include "game/battle/units/weapons/shooters/MeleeShooter.h"

#include "engine/data/Fields.h"
#include "game/battle/Area.h"
#include "game/battle/Effects.h"
#include "game/battle/units/bars/EffectDurationController.h"
#include "game/battle/units/heroes/AllieRadar.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/weapons/AoERangeEffectBehaviour.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"

namespace GVLEngine::Entity::Hero::Weapon::Shooters {

DERIVED_FIELDS(MeleeShooter, HeroShooter)

void MeleeShooter::Shot() {
    HeroShooter::Shot();
    // The handlers use `ai` unchecked, so it must be found first. Without a hero nothing is
    // struck, but the shooter still removes itself below.
    if (GetAI()) {
        switch (weaponObject->GetImpactType()) {
            case ImpactType::SINGLE_DAMAGE: OnSingleDamage(); break;
            case ImpactType::AREA_DAMAGE: OnAreaDamage(); break;
            case ImpactType::SINGLE_SHIELD: OnSingleShield(); break;
            case ImpactType::AREA_HEAL: OnAreaHeal(); break;
            case ImpactType::AREA_STUN: OnAreaStun(); break;
            case ImpactType::AREA_MECHANIC_MULTIPLIER: OnAreaMechanicMultiplier(); break;
            default: break;
        }
    }
    OnFinishShooting();
}

void MeleeShooter::Shot(Vector2) { Shot(); }

void MeleeShooter::OnSingleDamage() {
    const Ref<WeaponData> weapon = weaponObject->weaponData;
    // The effect appears even if no zombie turns out to be in range.
    MakeDynamic(weapon->effectPrefab, ai->object->Position());
    if (ai->isInDestroyingForAllArea) {
        shot.Hit(ai->targetedDestructibleObjectGO, shot.RollDamage());
        return;
    }
    const Ref<AllieRadar> radar = ai->GetHeroRadar();
    const Ref<SceneObject> zombie = radar ? radar->FindClosestEnemy(0, weaponObject->GetRange()) : nullptr;
    if (!zombie) return;
    shot.PlayAtHero(weapon->shotSound);
    shot.PlayAtHero(weapon->impactExplosionHitSound);
    // The chance of a miss is taken away before `Hit` is called for a zombie. The branch for
    // destructible objects above leaves it as it was.
    shot.missChance = 0;
    shot.Hit(zombie, shot.RollDamage());
}

void MeleeShooter::OnAreaDamage() {
    const float damage = shot.RollDamage();
    if (ai->isInDestroyingForAllArea) {
        shot.Hit(ai->targetedDestructibleObjectGO, damage);
        return;
    }
    shot.PlayAtHero(weaponObject->weaponData->shotSound);
    shot.PlayAtHero(weaponObject->weaponData->impactExplosionHitSound);
    ShotResolver::Area area = shot.AreaAround(ai->object, damage);
    area.zombiesHeardAt = ai->object;
    area.zombiesOnly = area.leavesEffect = true;
    shot.HitArea(area);
    ShowAreaRing(area.centre, area.radius);
}

void MeleeShooter::OnSingleShield() {
    HelpHero(ai, {"ShieldEffect", EffectType::DEFENSE, weaponObject->Row().temporaryShieldDuration});
}

void MeleeShooter::OnAreaHeal() {
    const Ref<WeaponData> weapon = weaponObject->weaponData;
    const Vector3 centre = object->Position();
    PlaySound(weapon->impactExplosionHitSound, centre);
    HealHeroesAround(centre, weaponObject->GetAoE(), weaponObject->Row().healValue, weapon->impactOnEnemySound);
}

void MeleeShooter::OnAreaStun() {
    const Vector3 centre = ai->object->Position();
    const float radius = weaponObject->GetAoE();
    const Ref<SceneObject> effect = MakeDynamic(weaponObject->weaponData->effectPrefab, centre);
    // The ring gets the diameter, hence twice the radius: an area of 1.5 units gives 3. The stun
    // itself doesn't depend on the effect being there.
    if (const auto ring = effect ? effect->Get<AoERangeEffectBehaviour>() : nullptr) ring->SetMaxRange(2 * radius);
    shot.PlayAtHero(weaponObject->weaponData->shotSound);
    for (const Ref<Enemy::EnemyAIBehaviour> zombie : ZombiesAround(centre, radius))
        zombie->Stun(static_cast<float>(weaponObject->Row().stunValue));
}

void MeleeShooter::OnAreaMechanicMultiplier() {
    const WeaponParameter& row = weaponObject->Row();
    // Mechanics are not left out here, as `isForMechanics` keeps its default. The multiplier is
    // passed as it is, while `RangeAOEShooter` adds 1 to its own.
    HelpHeroesAround(ai->object->Position(),
                     {"DamageUpEffect", EffectType::MECHANIC_SUPPORT, row.temporaryMechanicSupportDuration,
                      row.temporaryMechanicSupportMultiplier});
}

}  // namespace GVLEngine::Entity::Hero::Weapon::Shooters
