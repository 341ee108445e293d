/*
 * Sprays a sector for one second: the targets are picked once, when the shot begins, and each
 * zombie among them is handed an after-effect that it then runs by itself. The routine afterwards
 * only keeps the base weapon from firing until the second is over and reports the end of the shot.
 */
#include "game/battle/units/weapons/shooters/RangedSectorEmitterShooter.h"

#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"

namespace GVLEngine::Entity::Hero::Weapon::Shooters {

DERIVED_FIELDS(RangedSectorEmitterShooter, HeroShooter, emitter, effectGO)

void RangedSectorEmitterShooter::Shot(Vector2 aim) {
    SectorShooter::Shot(aim);
    // One id for the whole spray: a zombie that already carries it refuses a second helping.
    StartRoutine(StartEmitter(SelectEnemiesInSector(), Random::NewGuid()));
    for (const Ref<SceneObject>& spray : {emitter, effectGO}) {
        if (!spray) continue;
        spray->SetPosition(FirePosition());
        spray->SetRotation(AngleOf(direction));
        spray->SetActive(true);
    }
}

Routine RangedSectorEmitterShooter::StartEmitter(std::vector<Ref<SceneObject>> objects, std::string shotId) {
    shot.PlayAtHero(weaponObject->weaponData->shotSound);
    // The team's morale adds nothing here.
    const float damage = weaponObject->damageMod * static_cast<float>(shot.weaponData->lastParameter.postAttack);
    for (const Ref<SceneObject>& object : objects)
        if (const auto zombie = object ? object->Get<Enemy::EnemyAIBehaviour>() : nullptr)
            zombie->InitPostAttack(shot.postAttackDamageType, damage, shot.postAttackReloadTime,
                                   shot.postAttackDuration, shot.heroData, shot.weaponData, shotId);

    for (float elapsed = 0; elapsed < 1; elapsed += Time::Frame()) {
        HoldBaseWeapon();
        co_await NextFrame();
    }
    // Once more after the last wait, so that the base weapon's reload starts at the spray's end.
    HoldBaseWeapon();
    OnFinishShooting();
}

}  // namespace GVLEngine::Entity::Hero::Weapon::Shooters
