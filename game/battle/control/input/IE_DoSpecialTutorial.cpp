#include "game/battle/control/input/IE_DoSpecialTutorial.h"

#include "engine/data/Fields.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(IE_DoSpecialTutorial, InputEventHandler)

void IE_DoSpecialTutorial::OnClickSpecial(SpecialSlot) {}

}  // namespace GVLEngine::PlayState::Events
