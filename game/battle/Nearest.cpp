#include "game/battle/Nearest.h"

#include "engine/core/Layers.h"
#include "engine/physics/Physics.h"

namespace GVLEngine {

std::vector<Ref<Collider>> CollidersAround(Vector2 centre, float radius, const char* layer) {
    std::vector<Ref<Collider>> found(50);
    const int count = engine::Physics::OverlapCircle(centre, radius, engine::Layers::Mask({layer}), found);
    found.resize(static_cast<std::size_t>(count));
    return found;
}

}  // namespace GVLEngine
