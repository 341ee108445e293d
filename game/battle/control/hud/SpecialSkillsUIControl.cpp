#include "game/battle/control/hud/SpecialSkillsUIControl.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Hero::UI {

FIELDS(SpecialSkillsUI)
FIELDS(SpecialSkillsUIControl, specialsSkillsUI, joystickGO, joystickPanGO)

Ref<SpecialSkillsUIControl> SpecialSkillsUIControl::SharedInstance;

void SpecialSkillsUI::InactivateSpecial1() {}
void SpecialSkillsUI::InactivateSpecial2() {}

void SpecialSkillsUIControl::OnWake() { BecomeShared(SharedInstance, this); }

Vector2 SpecialSkillsUIControl::GetJoystickPos() const {
    return joystickGO ? Vector2(joystickGO->Position()) : Vector2();
}

void SpecialSkillsUIControl::SetJoysticPanPos(float x, float y) {
    if (joystickPanGO) joystickPanGO->SetPosition({x, y});
}

}  // namespace GVLEngine::Entity::Hero::UI
