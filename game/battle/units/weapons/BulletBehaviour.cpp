/*
 * Applies what a shot does, both on the bullet's way and at its landing. SetBulletData loads the
 * shot and must come before a collision or a landing, which read its weapon. OnAreaEnter deals
 * with things met in flight, and the two Explode methods choose the effect by impact type. Kill
 * only switches the object off so that it can be thrown again, and the flight counter keeps
 * delayed work of one throw away from the next.
 */
#include "game/battle/units/weapons/BulletBehaviour.h"

#include "engine/core/Layers.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/core/waiting/Scheduler.h"
#include "engine/data/Fields.h"
#include "engine/physics/Collider.h"
#include "game/battle/Area.h"
#include "game/battle/Effects.h"
#include "game/battle/Nearest.h"
#include "game/battle/objects/common/ObjectPooler.h"
#include "game/battle/objects/hazards/Calculations.h"
#include "game/battle/objects/hazards/ImpactBurnAreaBehaviour.h"
#include "game/battle/objects/workplaces/DestructibleBehaviour.h"
#include "game/battle/units/bars/EffectDurationController.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/targets/BulletCollider.h"
#include "game/battle/units/weapons/SectorObjects.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"

#include <fmt/format.h>

namespace GVLEngine::Entity::Hero::Weapon {

using Enemy::EnemyAIBehaviour;

FIELDS(BulletBehaviour, hitEffect, postEffectAreaGO, allowRotate, leaveSmoke, smokeTimeInterval, smokePrefab)

void BulletBehaviour::SetBulletData(const ShotResolver& firedShot) {
    // The bullet works on its own copy, so the settings below do not reach the resolver that was
    // passed in.
    shot = firedShot;
    shot.missChance = shot.weaponData->lastParameter.missChance;
    shot.texts = bulletTexts;
    shot.afterEffect = AfterEffect::ALWAYS;
    // Rolled once for the whole flight; the hits on the way and the landing all start from this
    // value.
    calculatedDamage = shot.RollDamage();
    // A row with 0 counts as 1, or the first thing entered would already be over the limit.
    amountOfCollisions = std::max(shot.weaponObject->Row().amountOfCollisions, 1);
    totalCollisions = 0;
    // An empty list makes the first hit work out new shares; otherwise a reused bullet would deal
    // those of its last shot.
    damageList.clear();
}

void BulletBehaviour::OnFrame() {
    if (!leaveSmoke) return;
    // The frame that fills the interval still shows nothing. With an interval of 0.2 and frames of
    // 0.1, starting from 0, frames 1 and 2 count and frame 3 leaves the smoke.
    if (smokeTimeElapsed < smokeTimeInterval) {
        smokeTimeElapsed += Time::Frame();
        return;
    }
    smokeTimeElapsed = 0;
    ShowPooledLike(smokePrefab, object->Position());
}

void BulletBehaviour::Kill() { object->SetActive(false); }

void BulletBehaviour::KillLater() {
    // By the time this runs the bullet may have been thrown again. If it was begun in flight 3 and
    // the bullet has been disabled since, flight is 4 and the call does nothing.
    CallAfter(5, [this, begunIn = flight] {
        if (flight == begunIn) Kill();
    });
}

// ---- on the way

void BulletBehaviour::OnAreaEnter(Collider& other) {
    // This and the next check stand before the count, so the shooter and the interface use up no
    // collisions.
    if (shot.hero && other.GetInParents<HeroAIBehaviour>() == shot.hero) return;  // it is just leaving
    if (other.object->layer == engine::Layers::Find("UI")) return;              // no part of the field
    // Everything that gets this far is counted, even what turns out to have no hit box. With a
    // limit of 2, the third entry ends here.
    if (++totalCollisions > amountOfCollisions) {
        if (!damageList.empty()) Kill();  // one that has hit nothing flies on to its landing
        return;
    }
    const Ref<BulletCollider> hitBox = HitBoxOf(other);
    if (!hitBox) {
        // Something solid without a hit box ends the flight after a delay; a mere trigger area is
        // flown through.
        if (!other.trigger) KillLater();
        return;
    }
    collider2D = &other;
    const Ref<SceneObject> unit = hitBox->ShootableUnit();
    if (!unit) return;
    // Healing and poison protection do nothing on the way; they wait for the landing.
    if (shot.weaponObject->GetImpactType() == ImpactType::SINGLE_DAMAGE) HitSingle(unit);
    else if (shot.weaponObject->GetImpactType() == ImpactType::AREA_DAMAGE) HitAreaAround(unit);
}

void BulletBehaviour::HitSingle(Ref<SceneObject> unit) {
    Log::Message(fmt::format("amountOfCollisions: {}", amountOfCollisions));
    if (damageList.empty()) damageList = Calculations::MakeDamageList(calculatedDamage, amountOfCollisions);
    // The index follows entries, not hits: if a wall was entered first, the first zombie gets the
    // second share. OnAreaEnter keeps it between 0 and amountOfCollisions - 1.
    const float damage = damageList[static_cast<std::size_t>(totalCollisions) - 1];

    HitResult result = HitResult::NORMAL;
    if (const Ref<EnemyAIBehaviour> zombie = unit->Get<EnemyAIBehaviour>()) {
        shot.criticalText = "Headshot!";
        result = shot.HitZombie(zombie, damage, object);
    } else {
        // If the thing takes no damage, the bullet flies on without sound or effect, but the entry
        // stays counted.
        if (!ShotResolver::DamageThing(unit, damage)) return;
        Play(shot.weaponData->impactOnBrickSound);
    }
    if (result != HitResult::MISSED) ShowHitEffect();
    // A miss uses up an entry too, so the bullet can end here without having shown an effect.
    if (totalCollisions >= amountOfCollisions) Kill();
}

// Barrels are not touched off on the way.
void BulletBehaviour::HitAreaAround(Ref<SceneObject> unit) {
    if (unit->Get<EnemyAIBehaviour>()) {
        Play(shot.weaponData->impactExplosionHitSound);
        ShotResolver::Area area = shot.AreaAround(object, calculatedDamage);
        // The area moves to the hit box just entered, while the falloff is still measured from the
        // bullet. OnAreaEnter must have set collider2D before this.
        area.centre = collider2D->object->Position();
        area.falloffCentre = object->Position();
        area.zombiesOnly = true;
        // Each blast on the way gets a new id; a blast at landing goes out with an empty one.
        shot.shotId = Random::NewGuid();
        shot.HitArea(area);
    } else if (unit->Get<DestructibleBehaviour>()) {
        Log::Message("ÁÁÁÁÁÁÁÁÁÁÁÁÁÁÁÁÁ");
        Play(shot.weaponData->impactExplosionHitSound);
        shot.PlayAtHero(shot.weaponData->impactOnEnemySound);
        ShotResolver::DamageThing(unit, calculatedDamage);
    } else return;
    // Only a zombie or a destructible object leads here; for other units the bullet flies on.
    ShowBlast();
    ShowHitEffect();
    Kill();
}

// ---- landing

void BulletBehaviour::Explode(Ref<SceneObject> target) {
    // The direct hit below needs a target, a loaded weapon and single damage; without one of them
    // the landing goes by impact type alone.
    if (!target || !shot.weaponObject || shot.weaponObject->GetImpactType() != ImpactType::SINGLE_DAMAGE) {
        Explode();
        return;
    }
    Play(shot.weaponData->impactExplosionHitSound);
    if (const Ref<EnemyAIBehaviour> zombie = target->Get<EnemyAIBehaviour>()) {
        Play(shot.weaponData->impactOnEnemySound);
        shot.criticalText = "Critical hit!";
        shot.HitZombie(zombie, calculatedDamage, nullptr);
    } else {
        shot.Hit(target, calculatedDamage);
    }
    ShowHitEffect();
    Kill();
}

void BulletBehaviour::Explode() {
    if (!shot.weaponObject) {  // nobody has loaded it
        Kill();
        return;
    }
    Play(shot.weaponData->impactHitSound);
    switch (shot.weaponObject->GetImpactType()) {
        // Without a target a single shot hurts nobody and leaves just sound, effect and crater.
        case ImpactType::SINGLE_DAMAGE:
            Play(shot.weaponData->impactExplosionHitSound);
            ShowHitEffect();
            ShowPooled("ExplosionCrater", object->Position());
            break;
        case ImpactType::AREA_DAMAGE: ExplodeArea(); break;
        case ImpactType::AREA_HEAL: HealHeroes(); break;
        case ImpactType::AREA_POISON_RESIST: ProtectHeroesFromPoison(); break;
        default: break;
    }
    Kill();
}

void BulletBehaviour::ExplodeArea() {
    Play(shot.weaponData->impactExplosionHitSound);
    ShotResolver::Area area = shot.AreaAround(object, calculatedDamage);
    // Here the area and its falloff share one centre, unlike in HitAreaAround.
    area.falloffCentre = area.centre;
    area.zombiesHeardAt = object;
    shot.shotId.clear();
    shot.HitArea(area);
    ShowBlast();
    LeaveBurningGround();
    ShowHitEffect();
    ShowPooled("ExplosionCrater", object->Position());
}

void BulletBehaviour::HealHeroes() {
    Log::Message("heal");
    Play(shot.weaponData->impactExplosionHitSound);
    HealHeroesAround(object->Position(), shot.weaponObject->GetAoE(), shot.weaponObject->Row().healValue,
                     shot.weaponData->impactOnEnemySound);
    ShowHitEffect();
}

void BulletBehaviour::ProtectHeroesFromPoison() {
    Log::Message("heal");
    Play(shot.weaponData->impactExplosionHitSound);
    for (const Ref<HeroAIBehaviour> hero : HeroesAround(object->Position(), shot.weaponObject->GetAoE())) {
        Play(shot.weaponData->impactOnEnemySound);
        // A hero without this bar still gets the sound and the effect.
        if (const auto bar = hero->GetEffectDurationController()) {
            bar->object->SetActive(true);
            bar->Init(shot.weaponObject->Row().temporaryPoisonResistDuration, EffectType::POISON_RESIST);
        }
        ShowPooled("HealEffect", hero->object->Position());
    }
    ShowHitEffect();
}

void BulletBehaviour::LeaveBurningGround() {
    const Ref<ObjectPooler> pool = ObjectPooler::SharedInstance;
    // The template only lends its tag for finding the pool. Without a template, a pool or a pooled
    // object, no fire is left.
    const Ref<SceneObject> ground = pool && postEffectAreaGO ? pool->GetPooledObject(postEffectAreaGO->Tag()) : nullptr;
    if (!ground) return;
    // Weapon and place are set while the area is still to be switched on, so it does not start
    // with those of an earlier use.
    if (const auto burning = ground->Get<ImpactBurnAreaBehaviour>())
        burning->SetParameters(shot.weaponData, shot.weaponObject->weaponLvl);
    ground->SetPosition(object->Position());
    ground->SetActive(true);
}

void BulletBehaviour::ShowBlast() {
    ShowPooled("BulletLight", object->Position());
    ShowAreaRing(object->Position(), shot.weaponObject->GetAoE());
}

void BulletBehaviour::ShowHitEffect() { ShowPooledLike(hitEffect, object->Position()); }

void BulletBehaviour::Play(Ref<Sound> sound) { PlaySound(sound, object->Position()); }

std::vector<float> BulletBehaviour::GetDistances(std::span<Ref<Collider>> colliders) {
    const auto distance = [this](const Ref<Collider>& collider) {
        return Distance(object->Position(), collider->object->Position());
    };
    // The caller's span is reordered, nearest first, so that entry i of the result belongs to
    // collider i. Distances 3, 1, 2 come back as 1, 2, 3, equal ones keep their order, and an
    // empty span gives an empty list.
    std::ranges::stable_sort(colliders, {}, distance);
    std::vector<float> distances;
    std::ranges::transform(colliders, std::back_inserter(distances), distance);
    return distances;
}

}  // namespace GVLEngine::Entity::Hero::Weapon
