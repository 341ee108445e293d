#pragma once
#include "game/Common.h"

namespace GVLEngine::Utils {

// The warning that comes instead of a video once the connection was lost.
class InternetErrorUI : public Component {
public:
    static Ref<InternetErrorUI> SharedInstance;

    Ref<SceneObject> internetWarningUI;

    void OnWake() override;
    void ShowInternetErrorWarning();
    DESCRIBED
};

}  // namespace GVLEngine::Utils
