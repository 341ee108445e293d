#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {

// The place that is touched to mean a unit.
class ClickableUnit : public Component {
public:
    Ref<SceneObject> unitRef;
    DESCRIBED
};

}  // namespace GVLEngine
