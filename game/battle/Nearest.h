#pragma once
#include "engine/core/SceneObject.h"
#include "game/battle/Common.h"

#include <limits>

namespace GVLEngine::Entity::Hero {
class HeroAIBehaviour;
}

namespace GVLEngine {

// The first 50 made of those that stand in a layer and touch a circle.
std::vector<Ref<Collider>> CollidersAround(Vector2 centre, float radius, const char* layer);

// Each once.
RefList<Entity::Hero::HeroAIBehaviour> HeroesAround(Vector2 centre, float radius);

// The active zombie nearest to a point; both ends of the range count.
Ref<SceneObject> NearestZombie(Vector3 from, float min, float max);

inline constexpr float anyDistance = std::numeric_limits<float>::infinity();

// The entry nearest to a point, among those at a distance from `min` to `max`, both included; the first wins a tie, and
// an empty entry stands for none. `objectOf` gives the entry's object, or none for an entry that does not count:
//     Nearest(allies, here, 0, chaseRange, [](Ref<SceneObject> ally) { return IsDown(ally) ? nullptr : ally; })
template <class List, class ObjectOf>
auto Nearest(const List& list, Vector3 from, float min, float max, ObjectOf objectOf) {
    std::remove_cvref_t<decltype(*std::begin(list))> nearest{};
    float best = anyDistance;
    for (const auto& entry : list) {
        const Ref<SceneObject> object = objectOf(entry);
        if (!object) continue;
        const Vector3 way = object->Position() - from;
        const float squared = way.x * way.x + way.y * way.y + way.z * way.z;
        if (squared < min * min || squared > max * max || !(squared < best)) continue;
        best = squared;
        nearest = entry;
    }
    return nearest;
}

}  // namespace GVLEngine
