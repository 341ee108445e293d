#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Hero::Weapon {

enum class WeaponTargetType { HERO, ENEMY, EXPLOSIVE_BARREL, DESTROYABLE_OBJECT };

// Marks the hit box of everything that shots can hit. The object carries the tag "BulletCollider" and stands in the
// layer "Enemies".
class BulletCollider : public Component {
public:
    WeaponTargetType entityType{};
    Ref<SceneObject> unitRef;  // the root of the unit

    // What a shot of the squad can hit here.
    Ref<SceneObject> ShootableUnit() const { return entityType == WeaponTargetType::HERO ? nullptr : unitRef; }
    DESCRIBED
};

// All three give nothing for a collider that is no hit box.
Ref<BulletCollider> HitBoxOf(const Collider& collider);
Ref<SceneObject> UnitOf(const Collider& collider);   // its root
Ref<SceneObject> EnemyOf(const Collider& collider);  // the same, for hit boxes of the type ENEMY only

}  // namespace GVLEngine::Entity::Hero::Weapon
