/*
 * Carries out a hero's special attacks as described by the shared `attack` record, which must be
 * filled before `SpecialAttackWithTargetingTool` is called. That call fires by shot type and then
 * returns the hero to its base weapon. Straight and thrown shots only launch a pooled bullet,
 * while the volley and the rush find their enemies and hurt them here. Those two run on as
 * routines after the call has returned, so they keep what they need in their own variables.
 */
#include "game/legacy/units/HeroShooterOld.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/core/Layers.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/data/Fields.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "game/battle/Effects.h"
#include "game/battle/Nearest.h"
#include "game/battle/control/camera/CameraFlash.h"
#include "game/battle/control/tactical/Arc.h"
#include "game/battle/units/targets/BulletCollider.h"
#include "game/battle/units/weapons/HeroFirePoint.h"
#include "game/battle/units/weapons/HeroWeaponHandler.h"
#include "game/battle/units/weapons/WeaponObject.h"
#include "game/data/units/HeroData.h"
#include "game/data/units/SurvivorsData.h"
#include "game/legacy/units/EnemyAI.h"
#include "game/legacy/units/HeroAI.h"
#include "game/legacy/units/HeroFSM.h"
#include "game/startup/ui/CameraShake.h"

namespace GVLEngine::Entity::Hero::Weapon::Deprecated {

using namespace Hero::Deprecated;

FIELDS(HeroShooterOld, heroAI)

static void Hurt(Ref<SceneObject> unit, int damage) {
    // A missing unit, or one without an `EnemyAI`, is passed over without effect.
    if (const auto enemy = unit ? unit->Get<Enemy::Deprecated::EnemyAI>() : nullptr) enemy->TakeDamage(damage);
}

void HeroShooterOld::SpecialAttackWithTargetingTool() {
    // A level of 0 or below fires nothing, but the switch back to the base weapon still follows.
    if (GetActualWeaponLvl() > 0) Fire();
    heroAI->heroWeaponHandler->SwitchToBaseParameterMethod();
}

int HeroShooterOld::GetWeaponLvl(Ref<WeaponData> weapon) const {
    const HeroData& hero = *heroAI->heroData;
    const SurvivorSaveableMetaData& levels = LevelsOf(heroAI->heroData);
    // Tested before the comparisons, because no weapon would otherwise match an empty special slot
    // and get its level. -1 means that the weapon is not one of this hero's.
    if (!weapon) return -1;
    if (weapon == hero.baseWeapon) return levels.baseWeaponLvl;
    if (weapon == hero.special1Weapon) return levels.special1WeaponLvl;
    return weapon == hero.special2Weapon ? levels.special2WeaponLvl : -1;
}

const WeaponParameter& HeroShooterOld::Row() const { return attack.weaponData->parameters.At(GetActualWeaponLvl()); }

Ref<SceneObject> HeroShooterOld::FirePoint() const {
    const Ref<HeroFirePoint> points = heroAI->heroGFX->Get<HeroFirePoint>();
    // Graphics without fire points let the shot start from the shooter's own object.
    return points ? points->GetFirePointForWeapon(attack.weaponData->weapon) : Ref<SceneObject>(object);
}

void HeroShooterOld::Fire() {
    switch (attack.shotType) {
        case ShotType::LINEAR_SHOT: return ShootStraight();
        case ShotType::BALLISTIC_SHOT: return Throw();
        case ShotType::SECTORAL_SHOT: return ShootSector();
        case ShotType::LINEAR_RUSH: return Rush();
        case ShotType::NONE:
        case ShotType::SELECTED_ENEMY: return;
    }
}

void HeroShooterOld::DoShotLight() { ShowPooled("BulletLight", FirePoint()->Position()); }

// ---- bullets

void HeroShooterOld::ShootStraight() {
    ShakeGround();
    DoShotLight();
    PlaySound(attack.weaponData->shotSound, object->Position());
    // The bullet is turned 90 degrees further than the shot: an angle of 0 gives a rotation of 90.
    // Its flight follows `attack.dir` itself.
    ShotABullet(FirePoint(), 90 + AngleOf(attack.dir), attack.dir);
}

void HeroShooterOld::ShotABullet(Ref<SceneObject> firePoint, float rotation, Vector2 shootDir) {
    const Ref<SceneObject> bullet = ShowPooled(attack.bulletTag, firePoint->Position());
    if (!bullet) return;
    bullet->SetRotation(rotation);
    // The direction is brought to length 1, so only the random number sets the strength of the
    // push, however long `attack.dir` is.
    if (const Ref<Momentum> body = bullet->Get<Momentum>())
        body->Push(shootDir.Normalized() * static_cast<float>(Random::Int(35, 50)));
}

void HeroShooterOld::Throw() {
    const Ref<SceneObject> bullet = ShowPooled(attack.bulletTag, FirePoint()->Position());
    // Tested before the sound, so a throw without a bullet is silent; a straight shot has already
    // been heard by then.
    if (!bullet) return;
    PlaySound(attack.weaponData->shotSound, object->Position());
    Arc::SharedInstance->StartThrow(attack.maxDist, bullet, bullet->Position(), attack.end);
}

// ---- the volley

void HeroShooterOld::ShootSector() {
    Log::Message("Sectoral");
    // The enemies are fixed at the moment of firing; one that walks into the sector later is not
    // hurt.
    const RefList<SceneObject> enemies = SelectEnemiesInSector();
    // Ends an earlier volley or rush, so that two don't move the hero or reset its state at once.
    StopAllRoutines();
    if (Row().hasShotDuration) StartRoutine(ShotBulletsWithDuration(enemies));
}

RefList<SceneObject> HeroShooterOld::SelectEnemiesInSector() {
    attack.start = heroAI->GetSelectionPivotPoint();
    const int half = static_cast<int>(std::nearbyint(Row().sectorDegree / 2));
    const float range = heroAI->heroWeaponHandler->GetRangeInScale();
    const unsigned layers = engine::Layers::Mask({"Obstacle", "Enemies"});
    RefList<SceneObject> enemies;
    // One ray for each degree, with the upper end left out: a sector of 60 gives a half of 30 and
    // 60 rays from -30 to 29.
    for (int degrees = -half; degrees < half; ++degrees) {
        const Vector2 direction = Rotated(attack.dir, static_cast<float>(degrees));
        // A ray reports everything along its way, so enemies behind others count too. Neighbouring
        // rays often meet the same enemy, and `AddOnce` keeps it from being hurt more than once.
        for (const engine::RayHit& hit : engine::Physics::RayAll(attack.start, direction, range, layers))
            if (const Ref<SceneObject> enemy = EnemyOf(*hit.collider)) enemies.AddOnce(enemy);
    }
    return enemies;
}

Routine HeroShooterOld::ShotBulletsWithDuration(RefList<SceneObject> enemies) {
    // Held for the whole routine, since `attack` may describe another shot by the time the tail
    // sound plays.
    const Ref<WeaponData> weapon = attack.weaponData;
    CameraShake::Shake(heroAI->animator->StateLength(), 0.05f);
    DoShotLight();
    Ref<SoundSource> sound = PlaySound(weapon->shotSound, object->Position());
    // All the damage falls before the first wait; the rest of the routine only lets the animation
    // and the sound run out.
    for (const Ref<SceneObject> enemy : enemies) Hurt(enemy, Row().damageValue);
    while (heroAI->animator->NormalisedTime() < 0.99f) co_await NextFrame();
    StopSound(sound);
    PlaySound(weapon->shotTailSound, object->Position());
    // The base weapon has to cool down anew, so no ordinary shot follows directly on the volley.
    heroAI->heroWeaponHandler->GetBaseWeaponObject()->coolDownElapsed = 0;
    // Hands the hero back to its radar and orders, as nothing else in this routine ends the
    // special attack's state.
    heroAI->heroFSM->states = HERO_STATE::IDLE;
}

// ---- the rush

void HeroShooterOld::Rush() {
    if (CameraFlash::SharedInstance) CameraFlash::SharedInstance->Flash();
    // Without this the path finder could go on walking the body while the rush sets its position.
    Get<PathFinderBehaviour>()->ClearPath();
    StartRoutine(BodyLinearRush(attack.weaponData, PathGraph::SharedInstance->Nearest(attack.end).position));
}

// Each frame of a real second takes a growing share of the way that is left.
Routine HeroShooterOld::BodyLinearRush(Ref<WeaponData> weapon, Vector2 end) {
    PlaySound(weapon->shotSound, object->Position());
    // With 10 units to go and frames of 0.25 seconds, the shares are 0, 0.25, 0.5 and 0.75,
    // leaving 10, 7.5, 3.75 and about 0.94 units.
    for (float clock = 0; clock < 1; clock += Time::UnscaledFrame()) {
        object->SetPosition(engine::Lerp(Vector2(object->Position()), end, clock));
        co_await NextFrame();
    }
    ShakeGround();
    heroAI->SetTrigger("StopAttack");
    // Closes the small gap that the loop leaves.
    object->SetPosition(end);

    // The level is looked up by the weapon that began the rush, not through `Row`, which reads the
    // current `attack`.
    const WeaponParameter& row = weapon->parameters.At(GetWeaponLvl(weapon));
    // Only enemies around the landing point are hurt, not those passed on the way.
    const std::vector<Ref<Collider>> found = CollidersAround(end, InUnits(row.aoe), "Enemies");
    if (!found.empty()) PlaySound(weapon->impactOnEnemySound, end);
    for (const Ref<Collider>& collider : found)
        if (collider) Hurt(UnitOf(*collider), row.damageValue);
}

void HeroShooterOld::ShuffleArray(std::vector<Ref<SceneObject>>& list) {
    // Works from the back, swapping each place with one drawn from the part not yet settled. An
    // empty list or a single entry stays as it is.
    for (int i = static_cast<int>(list.size()) - 1; i > 0; --i) std::swap(list[i], list[Random::Int(0, i)]);
}

}  // namespace GVLEngine::Entity::Hero::Weapon::Deprecated
