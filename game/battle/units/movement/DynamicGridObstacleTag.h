#pragma once
#include "game/battle/Common.h"

namespace engine {
class BoxCollider;
}

namespace GVLEngine::Entity::Tools {

// Tags the ground under an object that moves over it.
class DynamicGridObstacleTag : public Component {
public:
    Ref<engine::BoxCollider> boxCollider2D;
    engine::Rect currentBounds, prevBounds;
    bool permanentUpdate = true;  // in each frame
    int hologramTag = 1;          // while it moves
    int barricadeAreaTag = 1;     // where it is placed in the end
    float updateTime = 1, updateElapsed = 0;

    void OnFirstFrame() override;
    void OnFrame() override;
    void DoUpdateGraphs();
    void FinalizeUpdateGraph();
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Tools
