/*
 * Keeps the two budgets of a mission and writes the one in use to the HUD. Spirit is deducted when
 * it is spent. Action points are not: what is left is worked out from the planner's steps each
 * time, so a removed step gives its points back without a call here.
 */
#include "game/battle/control/tactical/PlayerInventoryManager.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/battle/control/tactical/TacticalController.h"
#include "game/battle/scripting/framework/MapDataManager.h"
#include "game/data/campaign/MissionData.h"

namespace GVLEngine::PlayState::Management::GUI {

using Tactical::TacticalController;

ENUM(RescueMissionType, NONE, GAS, MONEY, BOXES)
FIELDS(PlayerInventoryManager, spiritUIRef, actionPointUIRef, staminaAmountTxt, actionPointAmountTxt, gasboxAmountTxt,
       cashboxAmountTxt, rescueMissionType)
OPERATIONS(PlayerInventoryManager, Hide)

Ref<PlayerInventoryManager> PlayerInventoryManager::SharedInstance;

void PlayerInventoryManager::OnWake() { BecomeShared(SharedInstance, this); }

void PlayerInventoryManager::OnFirstFrame() {
    animator = Get<AnimationMachine>();
    // Without a mission the default amounts stay, and neither counter is switched on or off.
    if (!MapDataManager::Mission()) return;
    spiritAmount = MapDataManager::Mission()->startSpirit;
    SetActive(spiritUIRef, !MapDataManager::IsSupplyRun());
    SetActive(actionPointUIRef, MapDataManager::IsSupplyRun());
    Refresh();
}

void PlayerInventoryManager::Refresh() {
    if (!MapDataManager::IsSupplyRun()) staminaAmountTxt->text = std::to_string(spiritAmount);
    else if (actionPointAmountTxt) actionPointAmountTxt->text = std::to_string(GetAvailableActionPoints());
}

void PlayerInventoryManager::IncreaseSpiritAmount(int value) {
    spiritAmount += value;
    Refresh();
}

bool PlayerInventoryManager::TryDecreaseSpiritAmount(int value) {
    // Takes the whole value or nothing, and the result tells the caller which.
    if (!HaveEnoughSpirit(value)) return false;
    IncreaseSpiritAmount(-value);
    return true;
}

void PlayerInventoryManager::IncreaseAPAmount(int value) {
    actionPointAmount += value;
    Refresh();
}

int PlayerInventoryManager::GetAvailableActionPoints() const {
    const Ref<TacticalController> planner = TacticalController::SharedInstance;
    // With 10 points and a plan that costs 4, 6 are left. Without a planner nothing counts as
    // spent.
    return actionPointAmount - (planner ? planner->GetSpendedActionPoints() : 0);
}

void PlayerInventoryManager::Hide() {
    if (animator) animator->SetTrigger("Hide");
}

}  // namespace GVLEngine::PlayState::Management::GUI
