#include "game/battle/control/input/IE_DoSupplyUsageTutorial.h"

#include "engine/data/Fields.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(IE_DoSupplyUsageTutorial, TouchHandler)

void IE_DoSupplyUsageTutorial::OnMouseJustPressed() {}

}  // namespace GVLEngine::PlayState::Events
