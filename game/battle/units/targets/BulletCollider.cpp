/*
 * Leads from a collider to the unit behind it. HitBoxOf checks the tag and fetches the component,
 * and the other two build on it, so its null passes through them.
 */
#include "game/battle/units/targets/BulletCollider.h"

#include "engine/data/Fields.h"
#include "engine/physics/Collider.h"

namespace GVLEngine::Entity::Hero::Weapon {

ENUM(WeaponTargetType, HERO, ENEMY, EXPLOSIVE_BARREL, DESTROYABLE_OBJECT)
FIELDS(BulletCollider, entityType, unitRef)

Ref<BulletCollider> HitBoxOf(const Collider& collider) {
    // The tag decides first: a BulletCollider on an object with another tag is not found.
    return collider.object->Tag() == "BulletCollider" ? collider.Get<BulletCollider>() : nullptr;
}

Ref<SceneObject> UnitOf(const Collider& collider) {
    const Ref<BulletCollider> hitBox = HitBoxOf(collider);
    return hitBox ? hitBox->unitRef : nullptr;
}

Ref<SceneObject> EnemyOf(const Collider& collider) {
    const Ref<BulletCollider> hitBox = HitBoxOf(collider);
    return hitBox && hitBox->entityType == WeaponTargetType::ENEMY ? hitBox->unitRef : nullptr;
}

}  // namespace GVLEngine::Entity::Hero::Weapon
