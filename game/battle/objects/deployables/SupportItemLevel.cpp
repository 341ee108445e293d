/*
 * Finds the player's record for a support item's table and returns its level, or 1 without a
 * DataManager or a record.
 */
#include "game/battle/objects/deployables/SupportItemLevel.h"

#include "game/data/DataManager.h"
#include "game/data/gear/DeployablesData.h"

namespace GVLEngine {

int SupportItemLevel(Ref<Data::SupportItemTable> table) {
    const Ref<DataManager> records = DataManager::SharedInstance;
    const Shared<Data::Deployable> item = records ? records->DeployablesData()->GetDeployable2(table) : nullptr;
    return item ? item->saveable.lvl : 1;
}

}  // namespace GVLEngine
