#include "game/battle/control/hud/HeroUIControl.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Hero::UI {

FIELDS(HeroUIControl, staminaBar)

}  // namespace GVLEngine::Entity::Hero::UI
