#include "game/battle/control/windows/PauseUIBehaviour.h"

#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"

namespace GVLEngine::PlayState::Management::GUI {

void PauseUIBehaviour::OnFirstFrame() {}
void PauseUIBehaviour::PointerDown() {}
void PauseUIBehaviour::Pause() {}
void PauseUIBehaviour::Resume() {}
void PauseUIBehaviour::Restart() {}
void PauseUIBehaviour::Exit() {}
DERIVED_FIELDS(PauseUIBehaviour, PausingWindow)

}  // namespace GVLEngine::PlayState::Management::GUI
