#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Hero::Weapon {

// The zombies, barrels and destructible objects in a sector, each once, in the order in which rays find them: one ray
// for each whole degree, from the lowest angle on.
RefList<SceneObject> SectorObjects(Vector2 apex, Vector2 direction, float range, float degrees);

// The first of them on the ray that is turned by some degrees; none when it meets none.
Ref<SceneObject> ObjectOnRay(Vector2 apex, Vector2 direction, float range, int degrees);

// What a hit box that shots can hit stands for; none for heroes and for colliders that are no hit box.
Ref<SceneObject> ShootableUnit(const Collider& collider);

}  // namespace GVLEngine::Entity::Hero::Weapon
