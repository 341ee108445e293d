#include "game/battle/control/input/IE_OnDialogue.h"

#include "engine/data/Fields.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(IE_OnDialogue, InputEventHandler)

void IE_OnDialogue::OnMouseJustPressed() {}
void IE_OnDialogue::OnMouseJustReleased() {}

}  // namespace GVLEngine::PlayState::Events
