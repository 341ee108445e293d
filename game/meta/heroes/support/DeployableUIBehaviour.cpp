/*
 * Opens as many of the three slots as the player has unlocked and fills them from the saved names
 * of equipped items. The header runs InitSlots each time the object is enabled, so the ring is
 * read afresh from the saved data.
 */
#include "game/meta/heroes/support/DeployableUIBehaviour.h"

#include "engine/data/Fields.h"
#include "engine/ui/controls/Button.h"
#include "game/data/DataManager.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/SupportItemsData.h"
#include "game/data/player/PlayerData.h"
#include "game/meta/heroes/support/DeployableSlot.h"

namespace GVLEngine::LocationStage::SupportItems {

FIELDS(DeployableUIBehaviour, slot1, slot2, slot3)

void DeployableUIBehaviour::InitSlots() {
    const DataManager& records = *DataManager::SharedInstance;
    const Data::PlayerSaveableMetaData& player = records.PlayerData()->saveables;
    const std::vector<std::string>& used = records.SupportItemsData()->saveable.usedSupportItems;
    const Ref<DeployableSlot> slots[] = {slot1, slot2, slot3};
    for (int i = 0; i < std::ssize(slots); ++i) {
        const bool isOpen = i < player.unlockedSupportItemSlotCount;
        // With a count of 2 and the player's flag set, the slot at index 1 is just opened: it
        // opens but gets no item yet, while index 0 is filled. The first slot is never treated
        // this way.
        const bool isJustOpened =
            i > 0 && i + 1 == player.unlockedSupportItemSlotCount && player.newSupportItemSlotHasntSeenBefore;
        slots[i]->SetOpen(isOpen);
        // The list of names may be shorter than the row of open slots; those past its end are left
        // as they are.
        if (isOpen && !isJustOpened && i < std::ssize(used))
            slots[i]->AddDeployable(records.DeployablesData()->GetDeployableByName(used[i]));
    }
}

std::vector<Ref<Button>> DeployableUIBehaviour::GetSlotButtons() const {
    return {slot1->Get<Button>(), slot2->Get<Button>(), slot3->Get<Button>()};
}

void DeployableUIBehaviour::ShowWaiting(bool isWaiting) {
    for (const Ref<DeployableSlot>& slot : {slot1, slot2, slot3}) slot->ShowWaiting(isWaiting);
}

}  // namespace GVLEngine::LocationStage::SupportItems
