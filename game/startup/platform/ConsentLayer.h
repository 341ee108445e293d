#pragma once
#include "game/Common.h"

namespace GVLEngine::Utils {

// The privacy window. Whoever has not accepted can leave it only by accepting.
class ConsentLayer : public Component {
public:
    Ref<SceneObject> consentWindowGO, acceptedGO, notAcceptedGO, okayBtnGO, closeBtnGO, detailsGO;

    void OnEnable() override;
    void OnLateFrame() override;

    void ShowDetails();
    void HideDetails();
    DESCRIBED
};

}  // namespace GVLEngine::Utils
