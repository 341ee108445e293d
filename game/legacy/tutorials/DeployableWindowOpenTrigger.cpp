/*
 * On activation it either unlocks the reward and waits until no special control mode holds the
 * input, or passes the event over and completes it at once. The wait ends in OpenWindow, which
 * hides the GUI, copies the window and sets isWaitingEnded. From then on CheckCompletion watches
 * for the copy to be destroyed, and Complete brings the GUI back.
 */
#include "game/legacy/tutorials/DeployableWindowOpenTrigger.h"

#include "engine/core/Log.h"
#include "engine/data/Fields.h"
#include "game/battle/control/hud/GUIManager.h"
#include "game/battle/control/hud/OutpostUIBehaviour.h"
#include "game/battle/control/input/ClickManager.h"
#include "game/battle/control/input/IE_OnOutpostUsage.h"
#include "game/data/DataManager.h"
#include "game/data/SaveManagerLink.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/SupportItemTable.h"
#include "game/data/gear/SupportItemsData.h"
#include "game/data/player/PlayerData.h"

namespace GVLEngine::PlayState::Events::Deprecated {

using Management::GUI::GUIManager;
using Management::GUI::Outpost::OutpostUIBehaviour;

DERIVED_FIELDS(DeployableWindowOpenTrigger, GameEventTrigger, deployableData, tutorialWindowPrefab, waitBeforeStart)

static bool IsInputTaken() {
    return ClickManager::IsIn(ControlMode::ON_OUTPOST_USAGE) || ClickManager::IsIn(ControlMode::DO_SPECIAL) ||
           ClickManager::IsIn(ControlMode::ON_CINEMATIC);
}

void DeployableWindowOpenTrigger::OnActivated() {
    const Shared<Data::Deployable> item = DataManager::SharedInstance->DeployablesData()->GetDeployable(deployableData);
    const bool isReward = item && item->acquisitionType == Data::AcquisitionType::MISSION_REWARD;
    // A missing item makes isReward false, so the status is read only from an item that was found.
    if (!isReward || item->saveable.status != Data::UnitStatus::LOCKED) return PassOver();
    Unlock(*item);
    StartRoutine(WaitForClickManager());
}

void DeployableWindowOpenTrigger::CheckCompletion() {
    // The window reference is empty before the window opens as well, so the flag is what keeps the
    // event going during the wait. Without a prefab it completes at the first check after
    // OpenWindow.
    if (isWaitingEnded && !instantiatedWindow) Complete();
}

void DeployableWindowOpenTrigger::Complete() {
    GUIManager::SharedInstance->TryShowGUI();
    GameEventTrigger::Complete();
}

void DeployableWindowOpenTrigger::OpenWindow() {
    GUIManager::SharedInstance->TryHideGUI();
    if (tutorialWindowPrefab) instantiatedWindow = MakeCopy(tutorialWindowPrefab, GUIManager::SharedInstance->windows);
    isWaitingEnded = true;
}

void DeployableWindowOpenTrigger::Unlock(Data::Deployable& item) {
    const DataManager& records = *DataManager::SharedInstance;
    item.SetStatus(Data::UnitStatus::UNLOCKED_NEW);
    // With 2 slots unlocked the call is made, with 3 it is not; the item becomes UNLOCKED_NEW
    // either way.
    if (records.PlayerData()->saveables.unlockedSupportItemSlotCount < 3)
        records.SupportItemsData()->UnlockAndAddNewFreeDeployable(deployableData);
    TrySave(&Data::SaveManagerLink::SaveSupportItemDataToFirestore);
    if (OutpostUIBehaviour::SharedInstance) OutpostUIBehaviour::SharedInstance->RefreshSlots();
}

// Without the item in the ring, a lesson's mark would keep the player from building anywhere else.
void DeployableWindowOpenTrigger::PassOver() {
    const Ref<OutpostUIBehaviour> ring = OutpostUIBehaviour::SharedInstance;
    const bool isOffered = ring && ring->CheckIfDeployableIsHere(deployableData);
    Log::Message(isOffered ? "Itt van?: True" : "Itt van?: False");
    if (!isOffered) ClickManager::SharedInstance->inputEventsOnOutpostUsage->deployPoint = nullptr;
    Complete();
}

Routine DeployableWindowOpenTrigger::WaitForClickManager() {
    while (IsInputTaken()) co_await NextFrame();
    // A mode can begin during this delay, so the input is tested again after it.
    co_await Seconds(waitBeforeStart);
    while (IsInputTaken()) co_await NextFrame();
    OpenWindow();
}

}  // namespace GVLEngine::PlayState::Events::Deprecated
