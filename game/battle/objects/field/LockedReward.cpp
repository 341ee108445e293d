/*
 * Counts opened locks and, at the last, offers the reward in a window. Each finished round of the
 * inherited work opens one lock; the derived classes supply the icon, the counter text and the way
 * the reward grows.
 */
#include "game/battle/objects/field/LockedReward.h"

#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/tactical/PlayerInventoryManager.h"
#include "game/battle/control/windows/RescueSelectionUIBehaviour.h"
#include "game/battle/scripting/framework/GameEventStatus.h"

#include <fmt/format.h>

namespace GVLEngine {

using PlayState::Management::GUI::GUIManager;
using PlayState::Management::GUI::RescueSelectionUIBehaviour;
using PlayState::Management::GUI::PlayerInventoryManager;

DERIVED_FIELDS(LockedReward, WorkedObject, gameEventStatus, UIController, rescueSelectionUIPrefab, timeNeedToOpen,
               lockCount, initialReward, rewardProgress, actualReward)
DERIVED_FIELDS(CashTruckBehaviour, LockedReward, cashBoxIcon)
DERIVED_FIELDS(GasTankBehaviour, LockedReward, gasBoxIcon)

void LockedReward::OnFrame() {
    if (IsPaused()) return;
    WorkedObject::OnFrame();
    if (const Ref<Text> counter = CounterText()) counter->text = fmt::format("{}/{}", unlockedLockCount, lockCount);
}

WorkedObject::Work LockedReward::GetWork() {
    // The work is over only once the event status is complete. Until then, or with no status set,
    // the locks can be opened again and again.
    return {.elapsed = openTimeElapsed, .duration = timeNeedToOpen, .ring = UIController,
            .isOver = gameEventStatus && gameEventStatus->isComplete, .progressRule = ProgressRule::HeadCount,
            .ringRule = RingRule::From120};
}

void LockedReward::Complete() {
    if (const Ref<SceneObject> icon = LockIcon()) MakeCopy(icon, object);
    // `CashOut` clears the count in this same call, so with 10 locks the text goes from 9/10 to
    // 0/10.
    if (++unlockedLockCount == lockCount) CashOut();
    openTimeElapsed = 0;
}

void LockedReward::CashOut() {
    unlockedLockCount = 0;
    const Ref<GUIManager> gui = GUIManager::SharedInstance;
    // The count is already back to 0 here, so a missing window does not stop the next row of
    // locks.
    if (!gui || !rescueSelectionUIPrefab) return;
    instantiatedRescueSelectionUI = MakeCopy(rescueSelectionUIPrefab, gui->windows);
    // The window gets the reward as it stands now. With the defaults, each `ProgressReward` takes
    // a truck from 75 to 150 to 300, and a tank from 75 to 225 to 375.
    if (const auto window = instantiatedRescueSelectionUI->Get<RescueSelectionUIBehaviour>())
        window->Init(object, actualReward);
}

Ref<Text> CashTruckBehaviour::CounterText() const {
    const Ref<PlayerInventoryManager> inventory = PlayerInventoryManager::SharedInstance;
    return inventory ? inventory->cashboxAmountTxt : nullptr;
}

Ref<Text> GasTankBehaviour::CounterText() const {
    const Ref<PlayerInventoryManager> inventory = PlayerInventoryManager::SharedInstance;
    return inventory ? inventory->gasboxAmountTxt : nullptr;
}

}  // namespace GVLEngine
