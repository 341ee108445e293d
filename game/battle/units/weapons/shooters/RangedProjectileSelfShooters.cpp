#include "game/battle/units/weapons/shooters/RangedProjectileSelfShooters.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Hero::Weapon::Shooters {

DERIVED_FIELDS(RangedProjectileArcingSelfShooter, HeroShooter)
DERIVED_FIELDS(RangedProjectileLinearSelfShooter, HeroShooter)

void SelfShooter::Shot() {}
void SelfShooter::Shot(Vector2) {}
void SelfShooter::OnAreaDamage() {}

engine::Routine RangedProjectileArcingSelfShooter::BodyArcingRush(Ref<WeaponData>, Vector2) { co_return; }
engine::Routine RangedProjectileLinearSelfShooter::BodyLinearRush(Ref<WeaponData>, Vector2) { co_return; }

}  // namespace GVLEngine::Entity::Hero::Weapon::Shooters
