#include "game/battle/units/weapons/BulletBehaviour.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"
#include "game/battle/units/weapons/shooters/HeroShooter.h"

namespace GVLEngine::Entity::Hero::Weapon {

FIELDS(BulletBehaviour, hitEffect, postEffectAreaGO, allowRotate, leaveSmoke, smokeTimeInterval, smokePrefab)

void BulletBehaviour::OnFrame() {}
void BulletBehaviour::OnDisable() {}
void BulletBehaviour::OnAreaEnter(Collider&) {}
void BulletBehaviour::Explode(Ref<SceneObject>) {}
void BulletBehaviour::Explode() {}

}  // namespace GVLEngine::Entity::Hero::Weapon
