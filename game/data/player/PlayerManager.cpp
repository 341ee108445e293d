/*
 * Makes the component reachable through `SharedInstance` once it wakes, and names its one field,
 * the player's record.
 */
#include "game/data/player/PlayerManager.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/data/player/PlayerData.h"

namespace GVLEngine {

FIELDS(PlayerManager, playerData)

Ref<PlayerManager> PlayerManager::SharedInstance;

void PlayerManager::OnWake() { BecomeShared(SharedInstance, this); }

}  // namespace GVLEngine
