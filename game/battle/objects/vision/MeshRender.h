#pragma once
#include "game/battle/Common.h"

namespace engine {
class Drawable;
}

namespace GVLEngine {

// Gives something that is drawn, such as the fog's plane, its place among the sprites.
class MeshRender : public Component {
public:
    Ref<engine::Drawable> MyRenderer;  // its own object's when empty
    std::string MySortingLayer;
    int MySortingOrderInLayer = 0;

    void OnFirstFrame() override { SetLayer(); }
    void SetLayer();
    DESCRIBED
};

}  // namespace GVLEngine
