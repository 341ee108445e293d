#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

// The mission's things to repair. Shows on the bus panel whether somebody works on one.
class RepairableItemController : public Component {
public:
    static constexpr int order = -50;
    static Ref<RepairableItemController> SharedInstance;

    std::vector<Ref<SceneObject>> repairableItemList;  // those that are gone stay, and are absent

    void OnWake() override;
    void OnFirstFrame() override;
    void OnFrame() override;

    void TryAdd(Ref<SceneObject> item);
    void TryRemove(Ref<SceneObject> item) { std::erase(repairableItemList, item); }
    bool GetUnderUsingStatus() const;

    bool AreThereHeroSeenThis(Ref<SceneObject> item) const;
    bool AreThereStaticVisionSeenThis(Ref<SceneObject> item) const;
    void Show(Ref<SceneObject> item);
    void Hide(Ref<SceneObject> item);
    DESCRIBED
};

}  // namespace GVLEngine
