#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

// The mission's blockades. Shows on the bus panel whether somebody works on one. The fog leaves their rings alone.
class DestroyableObjectController : public Component {
public:
    static constexpr int order = -50;
    static Ref<DestroyableObjectController> SharedInstance;

    std::vector<Ref<SceneObject>> destroyableObjectList;  // those that are gone stay, and are absent

    void OnWake() override;
    void OnFirstFrame() override;
    void OnFrame() override;

    bool GetUnderUsingStatus() const;

    bool AreThereHeroSeenThis(Ref<SceneObject> blockade) const;
    bool AreThereStaticVisionSeenThis(Ref<SceneObject> blockade) const;
    void Show(Ref<SceneObject> blockade);
    void Hide(Ref<SceneObject> blockade);
    DESCRIBED
};

}  // namespace GVLEngine
