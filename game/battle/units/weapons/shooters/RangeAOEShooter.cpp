#include "game/battle/units/weapons/shooters/RangeAOEShooter.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Hero::Weapon::Shooters {

DERIVED_FIELDS(RangeAOEShooter, HeroShooter)

void RangeAOEShooter::Shot() {}
void RangeAOEShooter::Shot(Vector2) {}
void RangeAOEShooter::OnAreaDamage() {}
void RangeAOEShooter::OnAreaShield() {}
void RangeAOEShooter::OnAreaDamageMultiplier() {}

}  // namespace GVLEngine::Entity::Hero::Weapon::Shooters
