#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Entity::Hero::UI {

// The two special buttons.
class SpecialSkillsUI : public Component {
public:
    void InactivateSpecial1();
    void InactivateSpecial2();
    DESCRIBED
};

// The hero whose specials are shown, and the joystick that aims them.
class SpecialSkillsUIControl : public Component {
public:
    static Ref<SpecialSkillsUIControl> SharedInstance;

    Ref<SpecialSkillsUI> specialsSkillsUI;
    Ref<SceneObject> joystickGO, joystickPanGO;  // its base and its knob

    void OnWake() override;
    Vector2 GetJoystickPos() const;
    void SetJoysticPanPos(float x, float y);
    DESCRIBED
};

}  // namespace GVLEngine::Entity::Hero::UI
