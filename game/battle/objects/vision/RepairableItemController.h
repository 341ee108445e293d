#pragma once
#include "game/battle/objects/vision/WorkRegistry.h"

namespace GVLEngine {

// The mission's things to repair. Shows on the bus panel whether somebody works on one.
class RepairableItemController : public WorkRegistry {
public:
    static Ref<RepairableItemController> SharedInstance;

    std::vector<Ref<SceneObject>> repairableItemList;  // those that are gone stay, and are absent

    void OnWake() override;
    void OnFirstFrame() override;
    void OnFrame() override;

    void TryAdd(Ref<SceneObject> item);
    void TryRemove(Ref<SceneObject> item) { std::erase(repairableItemList, item); }
    DESCRIBED

protected:
    const std::vector<Ref<SceneObject>>& List() const override { return repairableItemList; }
};

}  // namespace GVLEngine
