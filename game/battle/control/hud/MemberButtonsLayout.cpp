#include "game/battle/control/hud/MemberButtonsLayout.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"

namespace GVLEngine::PlayState::Management::GUI::MemberSelection {

FIELDS(MemberButtonsLayout)

Ref<MemberButtonsLayout> MemberButtonsLayout::SharedInstance;

void MemberButtonsLayout::OnWake() { BecomeShared(SharedInstance, this); }
void MemberButtonsLayout::Hide() {}

}  // namespace GVLEngine::PlayState::Management::GUI::MemberSelection
