/*
 * Follows a collider staying in the area to its unit, the unit's zombie AI, its stamina controller
 * and lastly its death behaviour, and calls Die() there. If a link is missing, as with a unit that
 * is no zombie, nothing happens.
 */
#include "game/battle/objects/base/EnemyKillerSensorArea.h"

#include "engine/data/Fields.h"
#include "engine/physics/Collider.h"
#include "game/battle/units/targets/BulletCollider.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"
#include "game/battle/units/zombies/EnemyDeathBehaviour.h"
#include "game/battle/units/zombies/EnemyStaminaController.h"

namespace GVLEngine::Entity::BaseCamp {

FIELDS(EnemyKillerSensorArea)

void EnemyKillerSensorArea::OnAreaStay(Collider& other) {
    const Ref<SceneObject> unit = Hero::Weapon::UnitOf(other);
    const auto zombie = unit ? unit->Get<Enemy::EnemyAIBehaviour>() : nullptr;
    const auto bar = zombie ? zombie->GetEnemyStaminaController() : nullptr;
    if (const auto death = bar ? bar->GetEnemyDeathBehaviour() : nullptr) death->Die(nullptr, nullptr);
}

}  // namespace GVLEngine::Entity::BaseCamp
