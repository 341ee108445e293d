/*
 * Turns one shot into one of four courses, by the weapon's row and by what stands in the sector. A
 * weapon with a shot duration goes on as long as the hero's attack clip, others fire a quick
 * burst. Shot() first sets the direction and the texts that the hits use, then hands over. Each
 * course holds back the base weapon while it runs and ends in OnFinishShooting().
 */
#include "game/battle/units/weapons/shooters/RangedSectorShooter.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/audio/SoundSource.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/weapons/SectorObjects.h"

#include <fmt/format.h>

namespace GVLEngine::Entity::Hero::Weapon::Shooters {

DERIVED_FIELDS(RangedSectorShooter, HeroShooter)

void RangedSectorShooter::OnDestroy() { StopSound(playing); }

void RangedSectorShooter::Shot(Vector2 aim) {
    // Comes first: it ends the routines of the previous shot and sets the direction used below.
    SectorShooter::Shot(aim);
    ShowShot(direction);
    shot.texts = bulletTexts;
    shot.criticalText = "Headshot!";
    const bool hasBullets = weaponObject->Row().firedBullets > 0;
    if (weaponObject->Row().hasShotDuration) {
        StartRoutine(hasBullets ? ShotBulletsWithDuration2(Random::NewGuid()) : ShotBulletsWithDuration());
        return;
    }
    const std::vector<Ref<SceneObject>> objects = SelectEnemiesInSector();
    // An empty sector takes the burst at nothing, as the other one divides by the number of
    // objects.
    if (hasBullets && !objects.empty()) StartRoutine(ShotBullets(objects));
    else ShotBullets();
}

Ref<SceneObject> RangedSectorShooter::SelectEnemyOnLine(int degrees) {
    return ObjectOnRay(GetAI()->GetSelectionPivotPoint(), direction, weaponObject->GetRange(), degrees);
}

// ---- burst

void RangedSectorShooter::ShotBullets() {
    shot.PlayAtHero(weaponObject->weaponData->shotSound);
    DoShotLight();
    HoldBaseWeapon();
    OnFinishShooting();
}

// The list is taken by value, as the routine outlives the call to Shot(). It must not be empty.
Routine RangedSectorShooter::ShotBullets(std::vector<Ref<SceneObject>> objects) {
    shot.breaksIce = weaponObject->weaponData->iceBreaker;
    // Rolled once, so all bullets of a burst carry the same damage.
    const float damage = RollBulletDamage(objects.size());
    shot.PlayAtHero(weaponObject->weaponData->shotSound);
    DoShotLight();

    float total = 0;
    const int bullets = static_cast<int>(std::nearbyint(weaponObject->Row().firedBullets));
    for (int i = 0; i < bullets; ++i) {
        HoldBaseWeapon();
        // Bullets go round the objects: with 7 bullets and 3 objects the first is shot at 3 times,
        // the others twice.
        total += damage * shot.FactorOf(shot.Hit(objects[static_cast<std::size_t>(i) % objects.size()], damage));
        co_await Seconds(0.01);
    }
    HoldBaseWeapon();
    Log::Message(fmt::format("totalDamage: {}", total));
    OnFinishShooting();
}

// The objects share the damage, and each one's bullets share its part.
float RangedSectorShooter::RollBulletDamage(std::size_t objectCount) {
    // A whole-number division drops the rest: 100 damage on 3 objects is 33 for each. With 6
    // bullets each object gets 2, so a bullet has a base of 16.5 before the factors.
    const int damageOfEach = weaponObject->weaponData->lastParameter.damageValue / static_cast<int>(objectCount);
    const float bulletsForEach = weaponObject->Row().firedBullets / static_cast<float>(objectCount);
    shot.baseDamage =
        shot.brillianceFactor * weaponObject->damageMod * static_cast<float>(damageOfEach) / bulletsForEach;
    return shot.RollDamage();
}

// ---- as long as the attack clip

Routine RangedSectorShooter::ShotBulletsWithDuration2(std::string shotId) {
    StartLongShot();
    shot.afterEffect = AfterEffect::OF_HITS;
    shot.shotId = shotId;
    const float bullets = weaponObject->Row().firedBullets, degrees = weaponObject->Row().sectorDegree;
    // Unlike in the burst, the base damage is split by bullets alone, whatever the number of
    // targets.
    const float damage = shot.baseDamage / bullets;
    const int highest = static_cast<int>(std::nearbyint(degrees / 2)), lowest = -highest;
    // With 30 degrees and 10 bullets the ray starts at -14 and moves by 3. With 60 bullets the
    // step would round to 0 and the sweep would stand still, hence at least 1.
    int at = lowest + 1, step = std::max(static_cast<int>(std::nearbyint(degrees / bullets)), 1);
    int fired = 0;
    co_await NextFrame();

    while (ClipTime() < 1) {
        HoldBaseWeapon();
        // The clip sets the pace: at 0.35 of it, 10 bullets make 3.5, so a fourth is due once 3
        // are fired. A hit that did nothing isn't counted and is tried again, but a bullet into
        // empty space is.
        if (ClipTime() * bullets > static_cast<float>(fired)) {
            const Ref<SceneObject> object = FirstInSweep(at, lowest, highest);
            if (!object || shot.Hit(object, damage) != HitResult::NOTHING) ++fired;
            if (!object) co_await NextFrame();
        }
        at += step;
        if (at >= highest) step = -step;
        if (at <= lowest) step = -step;
        co_await NextFrame();
    }
    FinishLongShot();
}

// Looks from the sweep's place up to the highest degree, then on from the lowest back to that
// place, and stops at the first object. From 5 in a sector of -15 to 15 it tries 5 to 15, then -15
// to 5.
Ref<SceneObject> RangedSectorShooter::FirstInSweep(int from, int lowest, int highest) {
    Ref<SceneObject> object;
    for (int i = from; i <= highest && !object; ++i) object = SelectEnemyOnLine(i);
    for (int i = lowest; i <= from && !object; ++i) object = SelectEnemyOnLine(i);
    return object;
}

Routine RangedSectorShooter::ShotBulletsWithDuration() {
    StartLongShot();
    while (ClipTime() < 1) {
        HoldBaseWeapon();
        co_await NextFrame();
    }
    FinishLongShot();
}

Routine RangedSectorShooter::ShotBulletsWithDuration(std::vector<Ref<SceneObject>> objects, std::string shotId) {
    StartLongShot();
    shot.afterEffect = AfterEffect::ALWAYS;
    shot.shotId = shotId;
    const float damage = RollBulletDamage(objects.size());
    std::size_t turn = 0;
    int fired = 0;
    while (ClipTime() < 1) {
        HoldBaseWeapon();
        // The turn moves on with every try, even one that did nothing, so the next try goes to the
        // next object.
        if (ClipTime() * weaponObject->Row().firedBullets > static_cast<float>(fired) &&
            shot.Hit(objects[turn++ % objects.size()], damage) != HitResult::NOTHING)
            ++fired;
        co_await NextFrame();
    }
    FinishLongShot();
}

void RangedSectorShooter::StartLongShot() {
    HoldBaseWeapon();
    DoShotLight();
    playing = PlaySound(weaponObject->weaponData->shotSound, GetAI()->object->Position());
}

// Without an animator the clip counts as over, so the loops that wait for it end at once.
float RangedSectorShooter::ClipTime() { return GetAI()->bodyAnimator ? ai->bodyAnimator->NormalisedTime() : 1; }

void RangedSectorShooter::FinishLongShot() {
    StopSound(playing);
    shot.PlayAtHero(weaponObject->weaponData->shotTailSound);
    HoldBaseWeapon();
    OnFinishShooting();
}

}  // namespace GVLEngine::Entity::Hero::Weapon::Shooters
