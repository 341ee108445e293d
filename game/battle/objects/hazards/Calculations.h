#pragma once
#include "game/battle/Common.h"

#include <span>

namespace GVLEngine {

// How one damage is spread over several targets.
class Calculations : public Component {
public:
    static Ref<Calculations> SharedInstance;

    void OnWake() override;

    // A shot that goes through: each object takes half of what the one before it took.
    static std::vector<float> MakeDamageList(float damage, int count);
    // Whether it is the hit box of a zombie, a barrel or a destructible object.
    static bool IsDamageable(const Collider& collider);
    // An area: a value for each of those, in their order. With distance counted, a part of the damage from half the
    // radius on.
    static std::vector<float> MakeDamageList(float damage, Vector2 centre, std::span<const Ref<Collider>> colliders,
                                             float aoe, bool isDistanceCounts);
    DESCRIBED
};

}  // namespace GVLEngine
