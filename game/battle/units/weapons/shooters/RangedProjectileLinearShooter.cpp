#include "game/battle/units/weapons/shooters/RangedProjectileLinearShooter.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Hero::Weapon::Shooters {

DERIVED_FIELDS(RangedProjectileLinearShooter, HeroShooter)

void RangedProjectileLinearShooter::Shot() {}
void RangedProjectileLinearShooter::Shot(Vector2) {}

}  // namespace GVLEngine::Entity::Hero::Weapon::Shooters
