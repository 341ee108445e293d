#include "game/battle/control/squad/SupplyThumbBehaviour.h"

#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/battle/control/squad/TeamInventoryManager.h"
#include "game/battle/objects/supplies/SupplyData.h"
#include "game/battle/objects/supplies/SupplyManager.h"

namespace GVLEngine::PlayState::Management::Team {

FIELDS(SupplyThumbBehaviour, valueTxt, volumeTxt)
OPERATIONS(SupplyThumbBehaviour, Use)

void SupplyThumbBehaviour::Refresh() {
    if (supplyData->supplyClass != SUPPLY_CLASS::KEY) valueTxt->text = std::to_string(supplyData->value);
    volumeTxt->text = std::to_string(supplyData->volume);
}

void SupplyThumbBehaviour::Use() {
    if (supplyData->supplyClass != SUPPLY_CLASS::KEY || !SupplyManager::SharedInstance) return;
    if (!SupplyManager::SharedInstance->UseKey()) TeamInventoryManager::SharedInstance->RemoveSupply(Ref(object));
}

}  // namespace GVLEngine::PlayState::Management::Team
