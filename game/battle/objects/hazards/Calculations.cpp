/*
 * Splits one damage figure into a list of values, either for a shot that passes through a number
 * of objects or for an area hit. The first form needs only a count; the second walks the
 * colliders, drops those that IsDamageable turns down and scales by distance if asked. Neither
 * form hurts anything itself: the caller gets the list, and the working goes to the log.
 */
#include "game/battle/objects/hazards/Calculations.h"

#include "engine/core/Log.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/physics/Collider.h"
#include "game/battle/objects/deployables/ExplosiveBarrelBehaviour.h"
#include "game/battle/objects/workplaces/DestructibleBehaviour.h"
#include "game/battle/units/targets/BulletCollider.h"
#include "game/battle/units/zombies/EnemyAIBehaviour.h"

#include <fmt/format.h>

namespace GVLEngine {

FIELDS(Calculations)

Ref<Calculations> Calculations::SharedInstance;

void Calculations::OnWake() { BecomeShared(SharedInstance, this); }

static void LogHeading() {
    for (const char* line : {"/////////////////////", "// GetDamageList", "/////////////////////", "//"})
        Log::Message(line);
}

std::vector<float> Calculations::MakeDamageList(float damage, int count) {
    // A count of 0 would make units 0 below, and the damage would be divided by it.
    if (count <= 0) return {};
    LogHeading();
    const auto ratio = [count](int i) { return std::ldexp(1.0f, count - i); };
    for (int i = 0; i < count; ++i) Log::Message(fmt::format("// damageRatioList[{}] = {}", i, ratio(i)));
    // Each ratio is twice the next, down to 2, and units is their sum, so the shares add up to the
    // damage. With damage 70 and count 3 the ratios are 8, 4 and 2, units is 14 and unit is 5,
    // which gives 40, 20 and 10.
    const float units = 2 * ratio(0) - 2, unit = damage / units;
    Log::Message(fmt::format("damageSUM: {}", damage));
    Log::Message(fmt::format("damageUnits: {}", units));
    Log::Message(fmt::format("// damageUnit = {}", unit));

    std::vector<float> damages;
    for (int i = 0; i < count; ++i) {
        damages.push_back(unit * ratio(i));
        Log::Message(fmt::format("// damageUnit * damageRatioList[{}] = {}", i, damages.back()));
    }
    return damages;
}

bool Calculations::IsDamageable(const Collider& collider) {
    const Ref<SceneObject> unit = Entity::Hero::Weapon::UnitOf(collider);
    return unit && (unit->Get<Entity::Enemy::EnemyAIBehaviour>() || unit->Get<ExplosiveBarrelBehaviour>() ||
                    unit->Get<DestructibleBehaviour>());
}

std::vector<float> Calculations::MakeDamageList(float damage, Vector2 centre, std::span<const Ref<Collider>> colliders,
                                                float aoe, bool isDistanceCounts) {
    if (colliders.empty()) return {};
    LogHeading();
    std::vector<float> damages;
    for (std::size_t slot = 0; slot < colliders.size(); ++slot) {
        const Ref<Collider>& collider = colliders[slot];
        // A skipped collider leaves no gap, so the list can be shorter than the input and its
        // indices need not match; slot in the log counts input positions.
        if (!collider || !IsDamageable(*collider)) continue;
        // With an aoe of 4, a distance of 2 still gives full damage, 3 gives 0.66 of it, and
        // anything farther 0.33, even beyond the radius. A share of 0 means full damage for
        // everyone.
        const float share = isDistanceCounts ? Distance(centre, Vector2(collider->object->Position())) / aoe : 0;
        damages.push_back(damage * (share <= 0.5f ? 1 : share <= 0.75f ? 0.66f : 0.33f));
        Log::Message(fmt::format("// Damage for enemy {}: {}", slot, damages.back()));
    }
    return damages;
}

}  // namespace GVLEngine
