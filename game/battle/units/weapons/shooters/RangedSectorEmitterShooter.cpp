#include "game/battle/units/weapons/shooters/RangedSectorEmitterShooter.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Hero::Weapon::Shooters {

DERIVED_FIELDS(RangedSectorEmitterShooter, HeroShooter, emitter, effectGO)

void RangedSectorEmitterShooter::Shot(Vector2) {}

}  // namespace GVLEngine::Entity::Hero::Weapon::Shooters
