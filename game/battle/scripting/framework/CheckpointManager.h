#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

// The nodes that get a marker at the screen's edge while they are active.
class CheckpointManager : public Component {
public:
    static Ref<CheckpointManager> SharedInstance;

    RefList<SceneObject> checkpointList;

    void OnWake() override;
    DESCRIBED
};

}  // namespace GVLEngine
