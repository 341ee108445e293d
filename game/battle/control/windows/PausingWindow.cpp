#include "game/battle/control/windows/PausingWindow.h"

#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"

namespace GVLEngine {

FIELDS(PausingWindow)
void PausingWindow::PauseBattle(PlayState::Events::ControlMode) {}
void PausingWindow::ResumeBattle() {}

}  // namespace GVLEngine
