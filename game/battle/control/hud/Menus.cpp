#include "game/battle/control/hud/Menus.h"

#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"

namespace GVLEngine {

void CloseMenus() {}
void CloseOutpostMenu() {}
void CloseMemberButtons() {}

}  // namespace GVLEngine
