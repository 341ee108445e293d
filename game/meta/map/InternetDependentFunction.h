#pragma once
#include "game/Common.h"

namespace GVLEngine::LocationStage {

// On a menu button that needs the connection: says so while there is none.
class InternetDependentFunction : public Component {
public:
    Ref<SceneObject> internetWarningLabelGO;

    void OnFrame() override;

    void Signal();
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage
