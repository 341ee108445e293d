/*
 * Takes a bullet from the pool and hands it to `Arc` to be thrown. An attack on a target goes to
 * the enemy or the fixed point, an aimed one to the weapon's `aimingPoint`, whatever the
 * direction. The shooter is removed straight after the throw starts, so what the bullet needs for
 * its hit has to be given to it first.
 */
#include "game/battle/units/weapons/shooters/RangeProjectileArcingShooter.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"
#include "game/battle/control/tactical/Arc.h"
#include "game/battle/units/weapons/BulletBehaviour.h"

#include <fmt/format.h>

namespace GVLEngine::Entity::Hero::Weapon::Shooters {

DERIVED_FIELDS(RangeProjectileArcingShooter, HeroShooter)

void RangeProjectileArcingShooter::Shot() {
    HeroShooter::Shot();
    ShotBulletSimple();
    OnFinishShooting();
}

void RangeProjectileArcingShooter::Shot(Vector2 direction) {
    HeroShooter::Shot(direction);
    ShotBullet();
    OnFinishShooting();
}

Ref<SceneObject> RangeProjectileArcingShooter::TakeBullet() {
    const Ref<WeaponData> weapon = weaponObject->weaponData;
    const Ref<SceneObject> bullet = ShowPooledLike(weapon->bulletPrefab, FirePosition());
    const Ref<BulletBehaviour> behaviour = bullet ? bullet->Get<BulletBehaviour>() : nullptr;
    // Both callers return on null, so no throw is started and the shooter still ends as usual.
    if (!behaviour) {
        Log::Error(fmt::format("The weapon \"{}\" has no bullet, or no pool holds it.", weapon->name));
        return nullptr;
    }
    behaviour->SetBulletData(shot);
    shot.PlayAtHero(weapon->shotSound);
    return bullet;
}

void RangeProjectileArcingShooter::ShotBulletSimple() {
    const Ref<SceneObject> bullet = TakeBullet();
    if (!bullet) return;
    Log::Message("ShotBulletSimple");
    Log::Message(targetEnemy ? targetEnemy->Name() : fmt::format("{}, {}", target.x, target.y));
    const float range = weaponObject->GetRange();
    // With an enemy the throw gets the object itself, which may move on; otherwise it gets the
    // fixed point from `SetTarget`.
    if (targetEnemy) Arc::SharedInstance->StartThrowToMovingTarget(range, bullet, bullet->Position(), targetEnemy);
    else Arc::SharedInstance->StartThrow(range, bullet, bullet->Position(), target);
}

void RangeProjectileArcingShooter::ShotBullet() {
    const Ref<SceneObject> bullet = TakeBullet();
    if (!bullet) return;
    Arc::SharedInstance->StartThrow(weaponObject->GetRange(), bullet, bullet->Position(), weaponObject->aimingPoint);
}

}  // namespace GVLEngine::Entity::Hero::Weapon::Shooters
