#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Hero::UI {

// A hero's thumb in the squad bar.
class HeroUIControl : public Component {
public:
    Ref<SceneObject> staminaBar;  // carries the stamina ring
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Hero::UI
