#pragma once
#include "game/Common.h"

namespace GVLEngine::LocationStage::Scavenge {

// The country that passes the scavenger. A layer that is a screen's width from its start comes in from the other side.
class ScavengeParallax : public Component {
public:
    std::vector<Ref<SceneObject>> parallaxLayers;  // its children
    std::vector<float> parallaxFactors;            // world units a second

    std::vector<Vector3> initialLayerPositions;  // local: the window still grows when they are taken
    float layerWidth = 0;                        // world units

    void OnFirstFrame() override;
    void OnFrame() override;
    DESCRIBED

private:
    void MoveToFront(std::size_t index);
};

}  // namespace GVLEngine::LocationStage::Scavenge
