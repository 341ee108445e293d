#include "game/battle/control/hud/MemberButtonsLayout.h"

#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"

namespace GVLEngine::PlayState::Management::GUI::MemberSelection {

Ref<MemberButtonsLayout> MemberButtonsLayout::SharedInstance;
void MemberButtonsLayout::OnWake() { BecomeShared(SharedInstance, this); }
void MemberButtonsLayout::Init() {}
void MemberButtonsLayout::CreateButtons() {}
void MemberButtonsLayout::ClearButtons() {}
void MemberButtonsLayout::ResetButtons() {}
void MemberButtonsLayout::Show(Ref<SceneObject>, float, float) {}
void MemberButtonsLayout::Hide() {}
FIELDS(MemberButtonsLayout)
Routine MemberButtonsLayout::PopUp() { co_return; }
void MemberButtonsLayout::PlaceButtons(float, float) {}

}  // namespace GVLEngine::PlayState::Management::GUI::MemberSelection
