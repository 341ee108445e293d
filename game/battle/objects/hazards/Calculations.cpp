#include "game/battle/objects/hazards/Calculations.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/physics/Collider.h"
#include "game/battle/objects/deployables/ExplosiveBarrelBehaviour.h"
#include "game/battle/objects/workplaces/DestructibleBehaviour.h"
#include "game/battle/units/targets/BulletCollider.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"

namespace GVLEngine {

FIELDS(Calculations)

Ref<Calculations> Calculations::SharedInstance;

void Calculations::OnWake() { BecomeShared(SharedInstance, this); }

std::vector<float> Calculations::MakeDamageList(float damage, int count) {
    int sum = 0;
    for (int i = 1; i <= count; ++i) sum += 1 << i;
    std::vector<float> damages;
    for (int i = count; i >= 1; --i) damages.push_back(damage / static_cast<float>(sum) * static_cast<float>(1 << i));
    return damages;
}

bool Calculations::IsDamageable(const Collider& collider) {
    const Ref<SceneObject> unit = Entity::Hero::Weapon::UnitOf(collider);
    return unit && (unit->Get<Entity::Enemy::EnemyAIBehaviour>() || unit->Get<ExplosiveBarrelBehaviour>() ||
                    unit->Get<DestructibleBehaviour>());
}

std::vector<float> Calculations::MakeDamageList(float damage, Vector2 centre, std::span<const Ref<Collider>> colliders,
                                                float aoe, bool isDistanceCounts) {
    std::vector<float> damages;
    for (const Ref<Collider>& collider : colliders) {
        if (!collider || !IsDamageable(*collider)) continue;
        const float share = isDistanceCounts ? Distance(centre, Vector2(collider->object->Position())) / aoe : 0;
        damages.push_back(damage * (share <= 0.5f ? 1 : share <= 0.75f ? 0.66f : 0.33f));
    }
    return damages;
}

}  // namespace GVLEngine
