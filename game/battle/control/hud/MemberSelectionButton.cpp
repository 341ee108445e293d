#include "game/battle/control/hud/MemberSelectionButton.h"

#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"

namespace GVLEngine::PlayState::Management::GUI::MemberSelection {

void MemberSelectionButton::OnFirstFrame() {}
void MemberSelectionButton::SetAlpha(float) {}
void MemberSelectionButton::PointerDown() {}
void MemberSelectionButton::PointerUp() {}
void MemberSelectionButton::PointerClick() {}
FIELDS(MemberSelectionButton)

}  // namespace GVLEngine::PlayState::Management::GUI::MemberSelection
