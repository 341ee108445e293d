#pragma once
#include "game/battle/Common.h"

namespace engine {
class PolygonCollider;
}

namespace GVLEngine {

// Scatters the zombies below it over an area, so that no two supply runs are alike.
class AirdropEnemyPositionRandomizer : public Component {
public:
    Ref<engine::PolygonCollider> polygonCollider;

    void OnFirstFrame() override;
    bool IsPointInPolygon(Vector2 point) const;
    DESCRIBED

private:
    void Scatter(SceneObject& enemy) const;
};

}  // namespace GVLEngine
