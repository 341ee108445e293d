#include "game/battle/units/weapons/shooters/HeroShooter.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"
#include "game/battle/units/heroes/HeroAIBehaviour.h"

namespace GVLEngine::Entity::Hero::Weapon {

FIELDS(HeroShooter)

void HeroShooter::Shot() {}
void HeroShooter::Shot(Vector2) {}
void HeroShooter::DoShotLight() {}

}  // namespace GVLEngine::Entity::Hero::Weapon
