#include "game/battle/scripting/tutorials/BattleLesson.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/battle/scripting/tutorials/Hands.h"

namespace GVLEngine::PlayState::Events {

DERIVED_FIELDS(BattleLesson, GameEventTrigger)

void BattleLesson::Refresh() {
    if (!Management::MapDataManager::IsDecided()) return GameEventTrigger::Refresh();
    SetActive(HudHand(), false);
    object->SetActive(false);  // destroyed, it would count as an objective that was reached
}

}  // namespace GVLEngine::PlayState::Events
