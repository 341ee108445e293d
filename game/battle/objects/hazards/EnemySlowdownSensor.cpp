/*
 * Multiplies a zombie's speed when one of its hit boxes enters the area and divides it again when
 * that box leaves. The list entityStepin records what was slowed, so that only this is undone.
 */
#include "game/battle/objects/hazards/EnemySlowdownSensor.h"

#include "engine/data/Fields.h"
#include "game/battle/objects/hazards/DroppablePowerUpBehaviour.h"
#include "game/battle/units/targets/BulletCollider.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"
#include "game/data/gear/PowerUpData.h"

namespace GVLEngine::PlayState::PowerUps {

using Entity::Hero::Weapon::EnemyOf;

FIELDS(EnemySlowdownSensor, isSensorActive)

static void MultiplySpeed(const SceneObject& unit, float factor) {
    const auto zombie = unit.Get<Entity::Enemy::EnemyAIBehaviour>();
    if (!zombie) return;
    zombie->speed *= factor;
    zombie->RefreshSpeed();
}

void EnemySlowdownSensor::OnFirstFrame() {
    const Ref<DroppablePowerUpBehaviour> powerUp = Get<DroppablePowerUpBehaviour>();
    // A record without a positive factor leaves speedMul at 1, which changes nothing and keeps 1 /
    // speedMul defined.
    if (powerUp && powerUp->Parameters().speedMul > 0) speedMul = powerUp->Parameters().speedMul;
}

void EnemySlowdownSensor::OnAreaEnter(Collider& other) {
    const Ref<SceneObject> unit = EnemyOf(other);
    if (!isSensorActive || !unit) return;
    // Add, not AddOnce: two hit boxes at a factor of 0.5 bring the speed to a quarter, and their
    // two exits double it twice, back to the start.
    entityStepin.Add(unit);
    MultiplySpeed(*unit, speedMul);
}

void EnemySlowdownSensor::OnAreaLeave(Collider& other) {
    const Ref<SceneObject> unit = EnemyOf(other);
    // Works with the sensor off as well, so a zombie slowed earlier still gets its speed back.
    if (unit && entityStepin.Remove(unit)) MultiplySpeed(*unit, 1 / speedMul);
}

}  // namespace GVLEngine::PlayState::PowerUps
