#pragma once
#include "game/battle/Common.h"

namespace engine {
class BoxCollider;
}

namespace GVLEngine::Entity::Tools {

// Tags the ground under an area, again and again where it is asked for. In real time.
class TagAreaUpdater : public Component {
public:
    Ref<engine::BoxCollider> boxCollider2D;
    engine::Rect bounds;
    int areaTag = 4;
    bool updateMode = false;
    float refreshTime = 0.25f, refreshElapsed = 0;

    void OnFirstFrame() override;
    void OnFrame() override;
    void RefreshTagArea();
    void ResetTagArea();
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Tools
