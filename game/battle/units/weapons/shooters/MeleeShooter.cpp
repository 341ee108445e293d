#include "game/battle/units/weapons/shooters/MeleeShooter.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Hero::Weapon::Shooters {

DERIVED_FIELDS(MeleeShooter, HeroShooter)

void MeleeShooter::Shot() {}
void MeleeShooter::Shot(Vector2) {}
void MeleeShooter::OnSingleDamage() {}
void MeleeShooter::OnAreaDamage() {}
void MeleeShooter::OnSingleShield() {}
void MeleeShooter::OnAreaHeal() {}
void MeleeShooter::OnAreaStun() {}
void MeleeShooter::OnAreaMechanicMultiplier() {}

}  // namespace GVLEngine::Entity::Hero::Weapon::Shooters
