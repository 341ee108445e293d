#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Tacticals {

// What is shown of one tactical step.
class TacticalDisplayUI : public Component {
public:
    Ref<SceneObject> controlUITr;  // the parent of an aiming tool made for the step
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Tacticals
