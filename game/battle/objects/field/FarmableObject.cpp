/*
 * Turns finished rounds of work into collected boxes. `WorkedObject` drives the round, `Complete`
 * sends off an icon and counts the box, and `OnFrame` then writes the count to the inventory text
 * that fits the currency.
 */
#include "game/battle/objects/field/FarmableObject.h"

#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/battle/control/counters/IngameResourceIconMover.h"
#include "game/battle/control/tactical/PlayerInventoryManager.h"

namespace GVLEngine::EventGamePlay {

using PlayState::Management::IngameResourceIconMover;
using PlayState::Management::GUI::PlayerInventoryManager;

ENUM(BattleCurrencyType, CASHBOX, CASH, GASBOX, GAS)
DERIVED_FIELDS(FarmableObject, WorkedObject, currencyType, UIController, timeNeedToOpen)

void FarmableObject::OnFrame() {
    if (IsPaused()) return;
    WorkedObject::OnFrame();
    // Runs after the base's frame, so a box finished in it is already counted. The number is this
    // object's own tally, not a total read from the inventory.
    if (const Ref<Text> counter = CounterText()) counter->text = std::to_string(collectedGoods);
}

WorkedObject::Work FarmableObject::GetWork() {
    return {.elapsed = openTimeElapsed, .duration = timeNeedToOpen, .ring = UIController,
            .ringRule = RingRule::From120};
}

void FarmableObject::Complete() {
    // Without an icon mover the box still counts and the next round still starts.
    if (const Ref<IngameResourceIconMover> icons = IngameResourceIconMover::SharedInstance) {
        if (currencyType == BattleCurrencyType::GASBOX) icons->DoCollectDieselBox(1, object);
        if (currencyType == BattleCurrencyType::CASHBOX) icons->DoCollectCashBox(1, object);
    }
    openTimeElapsed = 0;
    ++collectedGoods;
}

Ref<Text> FarmableObject::CounterText() const {
    const Ref<PlayerInventoryManager> inventory = PlayerInventoryManager::SharedInstance;
    if (inventory && currencyType == BattleCurrencyType::CASHBOX) return inventory->cashboxAmountTxt;
    if (inventory && currencyType == BattleCurrencyType::GASBOX) return inventory->gasboxAmountTxt;
    // Plain CASH and GAS end here, and `OnFrame` then leaves the texts alone.
    return nullptr;
}

}  // namespace GVLEngine::EventGamePlay
