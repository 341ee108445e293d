/*
 * Measures an owner's box once for random spots, while Contains() asks the collider itself.
 */
#include "game/battle/objects/base/HotZone.h"

#include "engine/core/Random.h"
#include "engine/core/SceneObject.h"
#include "engine/physics/Collider.h"

namespace GVLEngine {

HotZone::HotZone(const SceneObject& owner) : box(owner.Get<engine::BoxCollider>()), centre(owner.Position()) {
    const Vector3 scale = owner.LocalScale();
    // A mirrored owner has a negative scale: width 4 at scale -1.5 gives 6, which keeps
    // RandomSpot()'s ranges in order.
    if (box) size = {std::abs(box->size.x * scale.x), std::abs(box->size.y * scale.y)};
}

bool HotZone::Contains(Ref<SceneObject> entity) const { return entity && box && box->Contains(entity->Position()); }

Vector2 HotZone::RandomSpot() const {
    const float x = Random::Float(-size.x / 2, size.x / 2);
    return centre + Vector2{x, Random::Float(-size.y / 2, size.y / 2)};
}

}  // namespace GVLEngine
