#pragma once
#include "game/Common.h"

namespace GVLEngine::LocationStage::Scavenge {

// Shows an object while a toggle is on.
class ToggleGameObject : public Component {
public:
    Ref<Toggle> toggle;
    Ref<SceneObject> targetGO;

    void OnFirstFrame() override;
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::Scavenge
