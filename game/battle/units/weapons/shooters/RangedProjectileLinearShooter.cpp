/*
 * Fires a shot that has no flight: what it strikes is worked out within the call. Both `Shot`
 * methods lead to `ShotBullet`, which finishes setting up `shot` and then, by impact type, damages
 * the units along the ray one after the other or explodes around one centre. `amountOfCollisions`
 * limits how many hit boxes the ray passes, and `totalCollisions` is counted afresh first by the
 * search and then by the damage.
 */
#include "game/battle/units/weapons/shooters/RangedProjectileLinearShooter.h"

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"
#include "game/battle/objects/hazards/Calculations.h"
#include "game/battle/units/targets/BulletCollider.h"
#include "game/battle/units/weapons/SectorObjects.h"
#include "game/data/DataManager.h"
#include "game/data/player/PlayerData.h"

#include <fmt/format.h>

namespace GVLEngine::Entity::Hero::Weapon::Shooters {

DERIVED_FIELDS(RangedProjectileLinearShooter, HeroShooter)

// Beginners' shots always hit.
static constexpr int starsWithoutMisses = 6;

void RangedProjectileLinearShooter::Shot() {
    HeroShooter::Shot();
    DoShotLight();
    shot.PlayAtHero(weaponObject->weaponData->shotSound);
    if (targetEnemy) {
        // The ray starts at the fire point, so its direction is measured from there; the visible
        // effect below is turned from the shooter's own position.
        const Vector2 direction = Vector2(targetEnemy->Position() - FirePosition()).Normalized();
        Log::Message(fmt::format("targetEnemy: {}", targetEnemy->Name()));
        Log::Message(fmt::format("direction: {}, {}", direction.x, direction.y));
        ShowShot(targetEnemy->Position() - object->Position());
        ShotBullet(direction);
    }
    OnFinishShooting();
}

void RangedProjectileLinearShooter::Shot(Vector2 direction) {
    HeroShooter::Shot(direction);
    DoShotLight();
    shot.PlayAtHero(weaponObject->weaponData->shotSound);
    ShowShot(direction);
    ShotBullet(direction);
    OnFinishShooting();
}

void RangedProjectileLinearShooter::ShotBullet(Vector2 direction) {
    shot.texts = bulletTexts;
    shot.criticalText = "Headshot!";
    shot.afterEffect = AfterEffect::OF_HITS;
    shot.shotId = Random::NewGuid();
    // At least 1, so that a row with 0 can still strike one object and the damage list is made for
    // one.
    amountOfCollisions = std::max(weaponObject->Row().amountOfCollisions, 1);
    switch (weaponObject->GetImpactType()) {
        case ImpactType::SINGLE_DAMAGE: OnImpact_Enemy_SingleDamage(SelectEnemiesOnShootingRay(direction)); break;
        case ImpactType::AREA_DAMAGE: OnImpact_Enemy_AreaDamage(ExplosionCentre(direction)); break;
        default: break;
    }
}

// ---- through one after the other

std::vector<Ref<SceneObject>> RangedProjectileLinearShooter::SelectEnemiesOnShootingRay(Vector2 direction) {
    const Vector2 start = FirePosition();
    const float range = weaponObject->GetRange();
    const std::vector<Ref<BulletCollider>> hitBoxes = HitBoxesOnRay(start, direction, range);
    Log::Message(fmt::format("start: {}, {}", start.x, start.y));
    Log::Message(fmt::format("weaponObject.GetRange(): {}", range));
    Log::Message(fmt::format("hit.Length: {}", hitBoxes.size()));

    std::vector<Ref<SceneObject>> objects;
    totalCollisions = 0;
    for (const Ref<BulletCollider>& hitBox : hitBoxes) {
        // Counts hit boxes, not units: with a limit of 3, the boxes A, A, B, C give the units A
        // and B, and C is out of reach. The result thus never has more units than
        // `amountOfCollisions`, which the indexing of `damageList` relies on.
        if (++totalCollisions > amountOfCollisions) break;
        const Ref<SceneObject> unit = hitBox->ShootableUnit();
        if (unit && std::ranges::find(objects, unit) == objects.end()) objects.push_back(unit);
    }
    return objects;
}

void RangedProjectileLinearShooter::OnImpact_Enemy_SingleDamage(const std::vector<Ref<SceneObject>>& objects) {
    const Ref<DataManager> records = DataManager::SharedInstance;
    // Up to and including 6 stars the chance of a miss is 0; from 7 it stays as it was.
    if (records->PlayerData()->GetStars() <= starsWithoutMisses) shot.missChance = 0;
    Log::Message(fmt::format("selectedEnemies.Count: {}", objects.size()));
    Log::Message(fmt::format("Making damage list: {}", shot.brillianceFactor));
    damageList = Calculations::MakeDamageList(shot.RollDamage(), amountOfCollisions);
    totalCollisions = 0;
    for (const Ref<SceneObject>& object : objects) {
        if (!object) continue;  // gone by an earlier hit
        // Kept from before the hit, which can remove the object.
        const Vector3 position = object->Position();
        // An object that is gone uses up no entry: of A, gone, B, the last gets entry 1, not 2.
        const float damage = damageList[static_cast<std::size_t>(totalCollisions++)];
        if (shot.Hit(object, damage) == HitResult::MISSED)
            ShowPooledLike(weaponObject->weaponData->hitEffectPrefab, position);
    }
}

// ---- around the target

// Where an aimed shot explodes: at the first object that it meets, or at the end of its way.
Vector2 RangedProjectileLinearShooter::ExplosionCentre(Vector2 direction) {
    if (targetEnemy) return targetEnemyPos;
    const std::vector<Ref<SceneObject>> objects = SelectEnemiesOnShootingRay(direction);
    if (!objects.empty()) return objects.front()->Position();
    // The length of the direction has no effect: with a range of 4, a direction of (0, 2) gives
    // the point 4 units along y from the fire point.
    return Vector2(FirePosition()) + direction.Normalized() * weaponObject->GetRange();
}

void RangedProjectileLinearShooter::OnImpact_Enemy_AreaDamage(Vector2 centre) {
    const Ref<WeaponData> weapon = weaponObject->weaponData;
    PlaySound(weapon->impactExplosionHitSound, centre);
    ShotResolver::Area area = shot.AreaAround(object, shot.RollDamage());  // a miss is heard here
    area.falloffCentre = area.centre = centre;
    area.textPlace = centre;
    area.criticalDamage = shot.baseDamage;
    shot.HitArea(area);
    ShowPooled("BulletLight", centre);
    ShowAreaRing(centre, area.radius);
    ShowPooledLike(weapon->hitEffectPrefab, centre);
}

}  // namespace GVLEngine::Entity::Hero::Weapon::Shooters
