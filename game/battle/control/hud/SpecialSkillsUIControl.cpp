#include "game/battle/control/hud/SpecialSkillsUIControl.h"

#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"

namespace GVLEngine::Entity::Hero::UI {

Ref<SpecialSkillsUIControl> SpecialSkillsUIControl::SharedInstance;
void SpecialSkillsUIControl::OnWake() { BecomeShared(SharedInstance, this); }
void SpecialSkillsUIControl::Show(Ref<SceneObject>) {}
void SpecialSkillsUIControl::Hide() {}
void SpecialSkillsUIControl::ShowJoystick(float, float) {}
void SpecialSkillsUIControl::HideJoystick() {}
Vector2 SpecialSkillsUIControl::GetJoystickPos() const { return joystickGO ? Vector2(joystickGO->Position()) : Vector2(); }
void SpecialSkillsUIControl::SetJoysticPanPos(float x, float y) { if (joystickPanGO) joystickPanGO->SetPosition({x, y}); }
void SpecialSkillsUIControl::CreateJoystickTutorialForDragToAim(Ref<SceneObject>) {}
void SpecialSkillsUIControl::CreateJoystickTutorialForTapToShoot(Ref<SceneObject>) {}
void SpecialSkillsUIControl::KillJoystickTutorial() {}
void SpecialSkillsUIControl::ShowJoystickTutorial() {}
void SpecialSkillsUIControl::HideJoystickTutorial() {}
FIELDS(SpecialSkillsUIControl, specialsSkillsUI, joystickGO, joystickPanGO)
void SpecialSkillsUIControl::CreateHint(Ref<SceneObject>, Ref<SceneObject>) {}

}  // namespace GVLEngine::Entity::Hero::UI
