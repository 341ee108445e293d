#include "game/battle/control/hud/StaminaControllerUI.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Hero::UI {

FIELDS(StaminaControllerUI)

void StaminaControllerUI::Refresh() {}

}  // namespace GVLEngine::Entity::Hero::UI
