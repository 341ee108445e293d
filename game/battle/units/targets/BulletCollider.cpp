#include "game/battle/units/targets/BulletCollider.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Hero::Weapon {

ENUM(WeaponTargetType, HERO, ENEMY, EXPLOSIVE_BARREL, DESTROYABLE_OBJECT)
FIELDS(BulletCollider, entityType, unitRef)

}  // namespace GVLEngine::Entity::Hero::Weapon
