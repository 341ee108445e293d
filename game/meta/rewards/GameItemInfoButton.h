#pragma once
#include "game/Common.h"

namespace GVLEngine::LocationStage {

// On the icon of a star reward: opens its description, one at a time.
class GameItemInfoButton : public Component {
public:
    Ref<SceneObject> infoLabelGO;

    void Click();
    void TryCloseLabel();
    DESCRIBED
};

}  // namespace GVLEngine::LocationStage
