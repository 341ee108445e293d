#include "game/battle/units/weapons/shooters/RangeProjectileArcingShooter.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Hero::Weapon::Shooters {

DERIVED_FIELDS(RangeProjectileArcingShooter, HeroShooter)

void RangeProjectileArcingShooter::Shot() {}
void RangeProjectileArcingShooter::Shot(Vector2) {}

}  // namespace GVLEngine::Entity::Hero::Weapon::Shooters
