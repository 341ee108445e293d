#include "game/battle/units/weapons/shooters/RangedSectorShooter.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Hero::Weapon::Shooters {

DERIVED_FIELDS(RangedSectorShooter, HeroShooter)

void RangedSectorShooter::Shot(Vector2) {}

}  // namespace GVLEngine::Entity::Hero::Weapon::Shooters
