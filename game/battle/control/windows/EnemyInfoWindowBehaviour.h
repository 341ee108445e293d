#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

// Has the page beside it show the first kind of zombie that waits to be looked at, which counts as read afterwards.
class EnemyInfoWindowBehaviour : public Component {
public:
    void OnFirstFrame() override;
    void OnDestroy() override;
    DESCRIBED
};

}  // namespace GVLEngine
