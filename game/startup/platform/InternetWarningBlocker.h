#pragma once
#include "game/Common.h"

namespace GVLEngine::Utils {

// Marks a scene that goes on without a connection: battles and the map.
class InternetWarningBlocker : public Component {
public:
    static Ref<InternetWarningBlocker> SharedInstance;

    void OnWake() override;
    DESCRIBED
};

}  // namespace GVLEngine::Utils
