#include "game/battle/control/tactical/TacticalDisplayUI.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Tacticals {

FIELDS(TacticalDisplayUI, controlUITr)

void TacticalDisplayUI::AimAtPointer() {}
void TacticalDisplayUI::OnFrame() {}
void TacticalDisplayUI::Init(Ref<Hero::HeroAIBehaviour>) {}
void TacticalDisplayUI::ResetUI() {}
TacticalDisplayUI::TacticalOptionType TacticalDisplayUI::GetAction() const { return {}; }
void TacticalDisplayUI::SelectAction(TacticalOptionType) {}
void TacticalDisplayUI::ResetDraggableAimIcon() {}
bool TacticalDisplayUI::TryDrawTargeting() { return {}; }

}  // namespace GVLEngine::Entity::Tacticals
