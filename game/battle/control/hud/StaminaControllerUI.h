#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Hero::UI {

// The stamina ring on a hero's thumb.
class StaminaControllerUI : public Component {
public:
    void Refresh();
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Hero::UI
