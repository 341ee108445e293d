#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

// One objective. It ticks itself off when its node is gone.
class MissionDisplayListElement : public Component {
public:
    Ref<AnimationMachine> animator;
    Ref<SceneObject> checkPointRef;  // the node's object
    bool startComplete = false;

    void OnFirstFrame() override;
    void OnFrame() override;

    void LinkCheckPoint(Ref<SceneObject> node) { checkPointRef = node; }
    void Hide();
    void Complete();
    DESCRIBED
};

}  // namespace GVLEngine
