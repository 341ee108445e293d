#pragma once
#include "game/meta/tutorials/CoachedLayer.h"

namespace GVLEngine::LocationStage::SupportItems {

// The support items screen; its list and ring are the `DeployablesManager`.
class SupportItemsLayerBehaviour : public CoachedLayer {
public:
    static Ref<SupportItemsLayerBehaviour> SharedInstance;

    Ref<SceneObject> deployableResetConfirmWindowPrefab;

    Ref<SceneObject> deployableResetConfirmWindowGO;

    void OnWake() override;

    void ShowDeployableResetConfirmationWindow();
    std::vector<Ref<SceneObject>> CoachTargets() const override;
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage::SupportItems
