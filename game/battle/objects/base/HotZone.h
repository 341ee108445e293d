#pragma once
#include "game/battle/Common.h"

namespace engine {
class BoxCollider;
}

namespace GVLEngine {

// The box around the bus or a barricade. Zombies stand in that of the bus to strike it.
class HotZone {
public:
    HotZone() = default;
    explicit HotZone(const SceneObject& owner);

    bool Contains(Ref<SceneObject> entity) const;
    Vector2 RandomSpot() const;  // around the place where the owner stood at first; the box's offset doesn't count

private:
    Ref<engine::BoxCollider> box;
    Vector2 centre, size;
};

}  // namespace GVLEngine
