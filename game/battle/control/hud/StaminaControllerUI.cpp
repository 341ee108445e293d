#include "game/battle/control/hud/StaminaControllerUI.h"

#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"

namespace GVLEngine::Entity::Hero::UI {

void StaminaControllerUI::Init() {}
void StaminaControllerUI::Refresh() {}
FIELDS(StaminaControllerUI)
Routine StaminaControllerUI::CatchUp(bool) { co_return; }
void StaminaControllerUI::Draw(bool, float) {}

}  // namespace GVLEngine::Entity::Hero::UI
