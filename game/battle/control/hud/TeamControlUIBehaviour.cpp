#include "game/battle/control/hud/TeamControlUIBehaviour.h"

#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"

namespace GVLEngine::PlayState::Management::GUI::TeamControlUI {

Ref<AnimationMachine> TeamControlUIBehaviour::GetAnimator() { return {}; }
void TeamControlUIBehaviour::OnUIComeIn() {}
void TeamControlUIBehaviour::OnUIGoOut() {}
void TeamControlUIBehaviour::OnUIGoOutForAiming() {}
void TeamControlUIBehaviour::OnBlackCoverFadeIn() {}
void TeamControlUIBehaviour::OnBlackCoverFadeOut() {}
FIELDS(TeamControlUIBehaviour)
void TeamControlUIBehaviour::Slide(TeamControlUIStatus, const char*) {}

}  // namespace GVLEngine::PlayState::Management::GUI::TeamControlUI
