#include "game/battle/control/input/IE_OnWindowOpened.h"

#include "engine/data/Fields.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(IE_OnWindowOpened, TouchHandler)

void IE_OnWindowOpened::OnMouseJustPressed() {}
void IE_OnWindowOpened::OnMouseJustReleased() {}

}  // namespace GVLEngine::PlayState::Events
