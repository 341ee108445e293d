#include "game/data/PlayerManager.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/data/PlayerData.h"

FIELDS(PlayerManager, playerData)

engine::Ref<PlayerManager> PlayerManager::SharedInstance;

void PlayerManager::OnWake() { engine::BecomeShared(SharedInstance, this); }
