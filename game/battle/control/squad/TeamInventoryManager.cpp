#include "game/battle/control/squad/TeamInventoryManager.h"

#include "engine/data/Fields.h"

namespace GVLEngine::PlayState::Management::Team {

FIELDS(TeamInventoryManager)

Ref<TeamInventoryManager> TeamInventoryManager::SharedInstance;

void TeamInventoryManager::OnWake() {}
void TeamInventoryManager::OnFirstFrame() {}
void TeamInventoryManager::TakeUpSupply(Ref<SceneObject>) {}
void TeamInventoryManager::AddSupply(Shared<SupplyData>) {}
void TeamInventoryManager::RefreshInventory(Shared<SupplyData>) {}
void TeamInventoryManager::RemoveSupply(Ref<SceneObject>) {}
void TeamInventoryManager::RemoveSupply(Shared<SupplyData>) {}
Shared<SupplyData> TeamInventoryManager::FindSupplyByName(const std::string&) const { return {}; }

}  // namespace GVLEngine::PlayState::Management::Team
