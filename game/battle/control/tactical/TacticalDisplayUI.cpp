#include "game/battle/control/tactical/TacticalDisplayUI.h"

#include "engine/data/Fields.h"

namespace GVLEngine::Entity::Tacticals {

FIELDS(TacticalDisplayUI, controlUITr)

}  // namespace GVLEngine::Entity::Tacticals
