#include "game/battle/control/windows/WindowBehaviour.h"

#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"

namespace GVLEngine {

void WindowBehaviour::OnFirstFrame() {}
void WindowBehaviour::Close() {}
void WindowBehaviour::Closed() {}
DERIVED_FIELDS(WindowBehaviour, PausingWindow)

}  // namespace GVLEngine
