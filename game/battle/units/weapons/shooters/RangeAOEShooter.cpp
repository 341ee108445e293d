/*
 * Lets an attack take effect at once in a circle around `weaponObject->aimingPoint`, with no
 * bullet on the way. `Shot` moves the shooter there, runs the handler for the impact type and
 * removes the shooter. The aimed point must therefore be set before the shot, and the direction
 * given to `Shot` is not used.
 */
#include "game/battle/units/weapons/shooters/RangeAOEShooter.h"

#include "engine/data/Fields.h"
#include "game/battle/Effects.h"
#include "game/battle/units/bars/EffectDurationController.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"

namespace GVLEngine::Entity::Hero::Weapon::Shooters {

DERIVED_FIELDS(RangeAOEShooter, HeroShooter)

void RangeAOEShooter::Shot() {
    HeroShooter::Shot();
    // `HelpHeroesAround` plays one of its sounds at the shooter's own place, so the move makes it
    // sound at the aimed point.
    object->SetPosition(weaponObject->aimingPoint);
    switch (weaponObject->GetImpactType()) {
        case ImpactType::AREA_DAMAGE: OnAreaDamage(); break;
        case ImpactType::AREA_SHIELD: OnAreaShield(); break;
        case ImpactType::AREA_DAMAGE_MULTIPLIER: OnAreaDamageMultiplier(); break;
        default: break;
    }
    OnFinishShooting();
}

void RangeAOEShooter::Shot(Vector2) { Shot(); }

void RangeAOEShooter::OnAreaDamage() {
    if (!GetAI()) return;
    const Ref<WeaponData> weapon = weaponObject->weaponData;
    for (int i = 0; i < 2; ++i) shot.PlayAtHero(weapon->shotSound);  // twice as loud as other shots
    shot.PlayAtHero(weapon->impactExplosionHitSound);
    MakeDynamic(weapon->hitEffectPrefab, weaponObject->aimingPoint);

    ShotResolver::Area area = shot.AreaAround(ai->object, shot.RollDamage());  // heard and read at the hero
    area.falloffCentre = area.centre = weaponObject->aimingPoint;
    area.zombiesHeardAt = ai->object;
    area.zombiesOnly = area.leavesEffect = true;
    shot.HitArea(area);
}

void RangeAOEShooter::OnAreaShield() {
    HelpHeroesAround(weaponObject->aimingPoint,
                     {"ShieldEffect", EffectType::DEFENSE, weaponObject->Row().temporaryShieldDuration});
}

void RangeAOEShooter::OnAreaDamageMultiplier() {
    const WeaponParameter& row = weaponObject->Row();
    // The 1 turns the row's value from a gain into a factor: 0.25 gives a strength of 1.25. Heroes
    // of the mechanic type are passed over.
    HelpHeroesAround(weaponObject->aimingPoint,
                     {"DamageUpEffect", EffectType::DAMAGE_BOOSTER, row.temporaryDamageUpDuration,
                      row.temporaryDamageUpMultiplier + 1, /*isForMechanics=*/false});
}

}  // namespace GVLEngine::Entity::Hero::Weapon::Shooters
