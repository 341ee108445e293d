#pragma once
#include "game/Common.h"

namespace GVLEngine {

class CompensationManager : public Component {
public:
    static Ref<CompensationManager> SharedInstance;

    Ref<SceneObject> compensationWindowPrefab;
    Ref<SceneObject> instantiatedWindow;

    void OnWake() override;

    bool TryShowCompensationWindow();  // when the load has granted something that is not paid yet
    DESCRIBED
};

}  // namespace GVLEngine
