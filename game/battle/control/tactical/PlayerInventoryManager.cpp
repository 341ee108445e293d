#include "game/battle/control/tactical/PlayerInventoryManager.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"

namespace GVLEngine::PlayState::Management::GUI {

FIELDS(PlayerInventoryManager)

Ref<PlayerInventoryManager> PlayerInventoryManager::SharedInstance;

void PlayerInventoryManager::OnWake() { BecomeShared(SharedInstance, this); }
void PlayerInventoryManager::IncreaseSpiritAmount(int value) { spiritAmount += value; }

}  // namespace GVLEngine::PlayState::Management::GUI
