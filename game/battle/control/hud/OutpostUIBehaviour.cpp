#include "game/battle/control/hud/OutpostUIBehaviour.h"

#include "engine/data/Fields.h"
#include "game/battle/scripting/framework/MapDataManager.h"

namespace GVLEngine::PlayState::Management::GUI::Outpost {

FIELDS(OutpostUIBehaviour)

bool OutpostUIBehaviour::ShoudIHaveShowSpirit() {
    return !MapDataManager::SharedInstance || MapDataManager::SharedInstance->showSpiritOnEnemyDeath;
}

}  // namespace GVLEngine::PlayState::Management::GUI::Outpost
