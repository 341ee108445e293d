#include "game/battle/control/hud/SpecialSkillsUI.h"

#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"

namespace GVLEngine::Entity::Hero::UI {

void SpecialSkillsUI::OnFrame() {}
void SpecialSkillsUI::OnDisable() {}
void SpecialSkillsUI::Draw() {}
void SpecialSkillsUI::Redraw() {}
bool SpecialSkillsUI::CanUseSkill() { return {}; }
void SpecialSkillsUI::StartLearning(SpecialSlot) {}
void SpecialSkillsUI::Activate(SpecialSlot) {}
void SpecialSkillsUI::Inactivate(SpecialSlot) {}
void SpecialSkillsUI::SlingshotAndDragAim(SpecialSlot) {}
void SpecialSkillsUI::OnClickSpecial(int) {}
void SpecialSkillsUI::PointerDownSpecial(int) {}
void SpecialSkillsUI::PointerUpSpecial(int) {}
void SpecialSkillsUI::PointerClickSpecial(int) {}
void SpecialSkillsUI::BeginDragSpecial(int) {}
void SpecialSkillsUI::OnDragSpecial(int) {}
void SpecialSkillsUI::EndDragSpecial(int) {}
FIELDS(SpecialSkillsUI)
void SpecialSkillsUI::ShowCooldown(SpecialSlot) {}
bool SpecialSkillsUI::MayAim(SpecialSlot) { return {}; }
void SpecialSkillsUI::ShootByTap(SpecialSlot) {}
void SpecialSkillsUI::EndPress(SpecialSlot) {}
void SpecialSkillsUI::CancelAiming() {}

}  // namespace GVLEngine::Entity::Hero::UI
