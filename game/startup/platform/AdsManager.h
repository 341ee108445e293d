#pragma once
#include "game/Common.h"

namespace GVLEngine::Utils {

// The one way to rewarded videos.
class AdsManager : public Component {
public:
    static Ref<AdsManager> SharedInstance;

    bool isInitializationFinished = false;

    void OnWake() override;

    void StartInitialization();
    DESCRIBED
};

}  // namespace GVLEngine::Utils
