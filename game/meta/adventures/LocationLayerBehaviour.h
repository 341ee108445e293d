#pragma once
#include "game/Common.h"

namespace GVLEngine::LocationStage::Locations {

// A card for each location of the world.
class LocationLayerBehaviour : public Component {
public:
    Ref<SceneObject> contentTr, locationCardPrefab;

    void OnFirstFrame() override;
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::Locations
