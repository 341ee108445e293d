#include "game/battle/control/input/IE_DoSpecial.h"

#include "engine/data/Fields.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(IE_DoSpecial, InputEventHandler)

void IE_DoSpecial::OnMouseJustPressed() {}
void IE_DoSpecial::OnMousePressed() {}
void IE_DoSpecial::OnMouseJustReleased() {}
void IE_DoSpecial::OnDragSpecial() {}
void IE_DoSpecial::OnClickSpecial(SpecialSlot) {}

}  // namespace GVLEngine::PlayState::Events
