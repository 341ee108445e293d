/*
 * On waking, offers itself as SharedInstance, through which other code can reach playerData
 * without holding the component.
 */
#include "game/data/PlayerManager.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/data/PlayerData.h"

namespace GVLEngine {

FIELDS(PlayerManager, playerData)

Ref<PlayerManager> PlayerManager::SharedInstance;

void PlayerManager::OnWake() { BecomeShared(SharedInstance, this); }

}  // namespace GVLEngine
