/*
 * Makes the hero himself the projectile: he leaps or dashes to the aimed point and, if the weapon
 * deals area damage, strikes around it on arrival. `Shot` settles the end point and starts a
 * routine that moves him frame by frame and ends in `Land`. The shooter has to live until then, so
 * `Land`, not `Shot`, calls `OnFinishShooting`.
 */
#include "game/battle/units/weapons/shooters/RangedProjectileSelfShooters.h"

#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/paths/PathAgent.h"
#include "engine/paths/PathGraph.h"
#include "game/battle/Effects.h"
#include "game/battle/control/tactical/Arc.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"
#include "game/battle/units/movement/Walk.h"

namespace GVLEngine::Entity::Hero::Weapon::Shooters {

DERIVED_FIELDS(RangedProjectileArcingSelfShooter, HeroShooter)
DERIVED_FIELDS(RangedProjectileLinearSelfShooter, HeroShooter)

void SelfShooter::Shot() {
    HeroShooter::Shot();
    Vector2 end = weaponObject->aimingPoint;
    // If a path is found, the end moves to walkable ground near the path's last point; otherwise
    // the aimed point is kept.
    if (const auto graph = PathGraph::SharedInstance)
        if (const Path way = graph->FindPath(ai->object->Position(), end); !way.failed)
            end = graph->Nearest(way.points.back(), {.walkableOnly = true}).position;
    StartRoutine(Rush(end));
}

void SelfShooter::Shot(Vector2) { Shot(); }

void SelfShooter::Land(Vector2 end) {
    // The loops can stop short of the end, so he is put on the exact point before the area around
    // him is struck.
    ai->object->SetPosition(end);
    Resume(ai->GetAIPath());  // to a walk that was planned with the special, or ordered meanwhile
    if (weaponObject->GetImpactType() == ImpactType::AREA_DAMAGE) OnAreaDamage();
    OnFinishShooting();
}

void SelfShooter::StrikeAround(bool hasFalloff) {
    shot.PlayAtHero(weaponObject->weaponData->impactOnEnemySound);
    ShotResolver::Area area = shot.AreaAround(ai->object, shot.RollDamage());
    if (hasFalloff) area.falloffCentre = area.centre;
    shot.HitArea(area);
    ShowAreaRing(area.centre, area.radius);
}

// ---- leap

void RangedProjectileArcingSelfShooter::OnAreaDamage() {
    MakeDynamic(weaponObject->weaponData->effectPrefab, ai->object->Position());
    StrikeAround(false);
}

Routine RangedProjectileArcingSelfShooter::BodyArcingRush(Vector2 end) {
    const Ref<SceneObject> hero = GetAI()->object;
    const float range = weaponObject->GetRange();
    const ArcPath way = Arc::SharedInstance->ThrownPath(range, hero->Position(), end);

    shot.PlayAtHero(weaponObject->weaponData->shotSound);
    // The pace depends on the range, not on the distance to `end`: with a range of 5, `share`
    // grows by 2 a second and the leap takes half a second.
    for (float share = 0; share <= 1; share += 10 / range * Time::Frame()) {
        const float size = 1 + 0.35f * way.HeightAt(share);
        hero->SetPosition(way.At(share));
        hero->SetLocalScale({size, size, 1});
        co_await NextFrame();
    }
    hero->SetLocalScale({1, 1, 1});
    Land(end);
}

// ---- dash

Routine RangedProjectileLinearSelfShooter::BodyLinearRush(Vector2 end) {
    const Ref<SceneObject> hero = GetAI()->object;
    shot.PlayAtHero(weaponObject->weaponData->shotSound);
    if (const auto agent = ai->GetAIPath()) agent->isStopped = true;
    for (float elapsed = 0; elapsed < 1; elapsed += Time::UnscaledFrame()) {
        // Starts from where he is now, not from where he set out: at steps of 0.1, 10 units left
        // shrink to 9, then 7.2, then 5.04.
        hero->SetPosition(Lerp(Vector2(hero->Position()), end, elapsed));
        co_await NextFrame();
    }
    Land(end);
}

}  // namespace GVLEngine::Entity::Hero::Weapon::Shooters
