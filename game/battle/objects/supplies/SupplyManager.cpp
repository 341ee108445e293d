/*
 * Offers itself as `SharedInstance` on waking, through which other code can reach `UseKey`.
 */
#include "game/battle/objects/supplies/SupplyManager.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"

namespace GVLEngine {

FIELDS(SupplyManager)

Ref<SupplyManager> SupplyManager::SharedInstance;

void SupplyManager::OnWake() { BecomeShared(SharedInstance, this); }

}  // namespace GVLEngine
