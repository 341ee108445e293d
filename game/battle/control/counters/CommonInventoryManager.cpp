#include "game/battle/control/counters/CommonInventoryManager.h"

#include "engine/core/SharedInstance.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "game/battle/Effects.h"

namespace GVLEngine {

FIELDS(PowerUpSlot)
Ref<CommonInventoryManager> CommonInventoryManager::SharedInstance;
void CommonInventoryManager::OnWake() { BecomeShared(SharedInstance, this); }
void CommonInventoryManager::OnFirstFrame() {}
void CommonInventoryManager::RemovePowerUp(Ref<SceneObject>) {}
void CommonInventoryManager::RestartExecution() {}
FIELDS(CommonInventoryManager)

}  // namespace GVLEngine
