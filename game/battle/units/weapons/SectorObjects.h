#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Hero::Weapon {

class BulletCollider;

// The zombies, barrels and destructible objects in a sector, each once, in the order in which rays find them: one ray
// for each whole degree, from the lowest angle on.
std::vector<Ref<SceneObject>> SectorObjects(Vector2 apex, Vector2 direction, float range, float degrees);

// The first of them on the ray that is turned by some degrees; none when it meets none.
Ref<SceneObject> ObjectOnRay(Vector2 apex, Vector2 direction, float range, int degrees);

// The hit boxes on a ray, the nearest first.
std::vector<Ref<BulletCollider>> HitBoxesOnRay(Vector2 origin, Vector2 direction, float range);

}  // namespace GVLEngine::Entity::Hero::Weapon
