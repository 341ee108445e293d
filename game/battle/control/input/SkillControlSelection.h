#pragma once
#include "game/battle/Common.h"

namespace engine {
class ToggleGroup;
}

namespace GVLEngine {

// The window in which the player chooses how specials are aimed.
class SkillControlSelection : public Component {
public:
    Ref<SceneObject> continueBtnGO;
    Ref<engine::ToggleGroup> toggleGroup;
    Ref<SceneObject> slingshotOptionGO, dragToAimOptionGO;

    void OnFirstFrame() override;
    void OnFrame() override;
    void Select();  // stores the choice and ends the window
    DESCRIBED
};

}  // namespace GVLEngine
