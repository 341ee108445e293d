#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

class StaticVision;

// The scene's fixed sources of sight.
class StaticVisionController : public Component {
public:
    static constexpr int order = -50;  // after the pools, before all that reads it
    static Ref<StaticVisionController> SharedInstance;

    RefList<StaticVision> visionList;  // one may be listed several times

    void OnWake() override;
    void OnFirstFrame() override;

    void Add(Ref<SceneObject> vision);
    DESCRIBED
};

}  // namespace GVLEngine
