#include "game/battle/control/tactical/PlayerInventoryManager.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"

namespace GVLEngine::PlayState::Management::GUI {

ENUM(RescueMissionType, NONE, GAS, MONEY, BOXES)
FIELDS(PlayerInventoryManager)

Ref<PlayerInventoryManager> PlayerInventoryManager::SharedInstance;

void PlayerInventoryManager::OnWake() { BecomeShared(SharedInstance, this); }
void PlayerInventoryManager::IncreaseSpiritAmount(int value) { spiritAmount += value; }

void PlayerInventoryManager::OnFirstFrame() {}
void PlayerInventoryManager::Refresh() {}
bool PlayerInventoryManager::TryDecreaseSpiritAmount(int) { return {}; }
void PlayerInventoryManager::IncreaseAPAmount(int) {}
int PlayerInventoryManager::GetAvailableActionPoints() const { return {}; }
void PlayerInventoryManager::Hide() {}

}  // namespace GVLEngine::PlayState::Management::GUI
