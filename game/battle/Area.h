#pragma once
#include "game/battle/Common.h"

#include <optional>

namespace GVLEngine::Entity::Enemy {
class EnemyAIBehaviour;
}

namespace GVLEngine {

// What blasts and heals do in a circle, whoever causes them.

// A zombie, barrel or destructible object in a blast. An earlier hit of the same blast may have removed it.
struct AreaHit {
    Ref<SceneObject> unit;
    Ref<Entity::Enemy::EnemyAIBehaviour> zombie;  // none for the other two
    float damage = 0;                             // its share; not dealt yet
};

// One for each hit box in the circle. With a centre of falloff, those further than half the radius from it get less.
std::vector<AreaHit> HitsAround(Vector2 centre, float radius, float damage, std::optional<Vector2> falloffCentre);

// Also one for each hit box.
RefList<Entity::Enemy::EnemyAIBehaviour> ZombiesAround(Vector2 centre, float radius);

// For what no hero deals: traps, turrets, power-ups. A zombie that is gone is skipped.
void DamageZombie(Ref<Entity::Enemy::EnemyAIBehaviour> zombie, float damage, Data::DamageType type);

// The sound is heard at the centre, once for each hero.
void HealHeroesAround(Vector3 centre, float radius, int hitPoints, Ref<Sound> sound);

}  // namespace GVLEngine
