#pragma once
#include "game/battle/objects/vision/WorkRegistry.h"

namespace GVLEngine {

// The mission's blockades. Shows on the bus panel whether somebody works on one. The fog leaves their rings alone.
class DestroyableObjectController : public WorkRegistry {
public:
    static Ref<DestroyableObjectController> SharedInstance;

    std::vector<Ref<SceneObject>> destroyableObjectList;  // those that are gone stay, and are absent

    void OnWake() override;
    void OnFirstFrame() override;
    void OnFrame() override;
    DESCRIBED

protected:
    const std::vector<Ref<SceneObject>>& List() const override { return destroyableObjectList; }
};

}  // namespace GVLEngine
