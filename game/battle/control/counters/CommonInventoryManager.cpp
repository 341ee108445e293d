/*
 * Fills the backpack's slots with thumbs of the power-ups that lie in the team's backpack, and
 * hands questions and restarts on to them. OnFirstFrame copies each fitting item's prefab into the
 * slot of its number and hides the mark for an empty slot; RemovePowerUp destroys the thumb and
 * shows the mark again. CanRevive and RestartExecution reach the thumbs through Thumb, which gives
 * null for a slot that has none.
 */
#include "game/battle/control/counters/CommonInventoryManager.h"

#include "engine/core/Log.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/battle/control/input/PowerUpThumbBehaviour.h"
#include "game/data/DataManager.h"
#include "game/data/gear/PowerUpData.h"
#include "game/data/gear/PowerUpInventoryData.h"

namespace GVLEngine {

FIELDS(PowerUpSlot, emptySlotRef, powerUpTransform)
FIELDS(CommonInventoryManager, slotList)
OPERATIONS(CommonInventoryManager, RestartExecution)

Ref<CommonInventoryManager> CommonInventoryManager::SharedInstance;

Ref<PowerUpThumbBehaviour> PowerUpSlot::Thumb() const {
    return powerUpThumbRef ? powerUpThumbRef->Get<PowerUpThumbBehaviour>() : nullptr;
}

void CommonInventoryManager::OnWake() { BecomeShared(SharedInstance, this); }

void CommonInventoryManager::OnFirstFrame() {
    // Without a data manager or an inventory the slots stay as they are.
    const auto powerUps = DataManager::SharedInstance ? DataManager::SharedInstance->PowerUpInventoryData() : nullptr;
    if (!powerUps) return;
    for (const Shared<Data::PowerUpInventoryItem>& item : powerUps->inventory) {
        if (item->saveables.location != Data::PowerUpLocation::TEAM_BACKPACK || !item->powerUpData) continue;
        // Slot numbers count from 0. With four slots, 0 to 3 fit, while -1 or 4 is logged and
        // skipped.
        const int number = item->saveables.inventorySlotNum;
        if (number < 0 || number >= std::ssize(slotList)) {
            Log::Warning(fmt::format("The backpack has no slot {}; its power-up stays behind.", number));
            continue;
        }
        PowerUpSlot& slot = slotList[number];
        SetActive(slot.emptySlotRef, false);
        slot.powerUpThumbRef = MakeCopy(item->powerUpData->ingameThumbPrefab, slot.powerUpTransform);
        slot.powerUpThumbRef->Get<PowerUpThumbBehaviour>()->Init(item);
    }
}

void CommonInventoryManager::RemovePowerUp(Ref<SceneObject> thumb) {
    for (PowerUpSlot& slot : slotList) {
        if (slot.powerUpThumbRef != thumb) continue;
        Destroy(slot.powerUpThumbRef);
        SetActive(slot.emptySlotRef, true);
    }
}

bool CommonInventoryManager::CanRevive(Entity::Hero::HeroAIBehaviour& hero) const {
    // One thumb that can revive this hero is enough; without thumbs the answer is false.
    return std::ranges::any_of(slotList, [&](const PowerUpSlot& slot) {
        const Ref<PowerUpThumbBehaviour> thumb = slot.Thumb();
        return thumb && thumb->CanRevive(hero);
    });
}

void CommonInventoryManager::RestartExecution() {
    for (const PowerUpSlot& slot : slotList)
        if (const Ref<PowerUpThumbBehaviour> thumb = slot.Thumb()) thumb->TryRestartExecution();
}

}  // namespace GVLEngine
