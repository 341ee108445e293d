/*
 * Fills and swaps the equipped deployables, which are kept by name in the saveable slots.
 * Unlocking writes to the slot that the profile's count points to and raises that count; changing
 * looks for the slot of the old table and overwrites it in place. Both turn a table into a name
 * through DeployablesData.
 */
#include "game/data/gear/SupportItemsData.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/Find.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/SupportItemTable.h"
#include "game/data/player/PlayerData.h"

namespace GVLEngine::Data {

FIELDS(SupportItemsSaveableMetaData, usedSupportItems)
FIELDS(SupportItemsData, saveable)

void SupportItemsData::UnlockAndAddNewFreeDeployable(Ref<SupportItemTable> table) {
    const Ref<DataManager> records = DataManager::SharedInstance;
    const std::string& name = records->DeployablesData()->GetDeployable(table)->name;
    if (Contains(saveable.usedSupportItems, name)) return;
    int& slotCount = records->PlayerData()->saveables.unlockedSupportItemSlotCount;
    // The count before the increment is the index of the slot to open: with two unlocked, at(2) is
    // the third. With three, at throws and the count stays.
    std::string& slot = saveable.usedSupportItems.at(slotCount);  // before anything has changed
    Log::Message(fmt::format("ELŐTTE: {}", slotCount));
    ++slotCount;
    Log::Message(fmt::format("UTÁNA: {}", slotCount));
    slot = name;
    TrySave(&SaveManagerLink::SavePlayerDataToFirestore);
}

bool SupportItemsData::ChangeDeployable(Ref<SupportItemTable> from, Ref<SupportItemTable> to) {
    const Ref<DeployablesData> deployables = DataManager::SharedInstance->DeployablesData();
    const Shared<Deployable> newItem = deployables->GetDeployable(to);
    // A name without a deployable matches only when `from` is null and the name isn't empty, so a
    // free slot isn't taken for an unknown item.
    const auto slot = std::ranges::find_if(saveable.usedSupportItems, [&](const std::string& name) {
        const Shared<Deployable> item = deployables->GetDeployableByName(name);
        return item ? item->deployableData == from : !from && !name.empty();
    });
    if (!newItem || slot == saveable.usedSupportItems.end()) return false;
    *slot = newItem->name;
    TrySave(&SaveManagerLink::SaveSupportItemDataToFirestore);
    return true;
}

}  // namespace GVLEngine::Data
