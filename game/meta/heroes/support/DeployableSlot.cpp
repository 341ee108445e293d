/*
 * Draws one slot and handles a tap in two ways, depending on the manager's equip mode. Outside
 * that mode the tap goes on to the thumb of the slot's item; within it, an open slot takes the
 * selected item. Whether the slot is open is remembered only by the active flag of the unlocked
 * object, which SetOpen writes and ShowWaiting and Click read.
 */
#include "game/meta/heroes/support/DeployableSlot.h"

#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/ServiceLinks.h"
#include "game/data/gear/DeployablesData.h"
#include "game/data/gear/SupportItemsData.h"
#include "game/meta/heroes/support/DeployableThumb.h"
#include "game/meta/heroes/support/DeployablesManager.h"
#include "game/startup/audio/AudioManager.h"
#include "game/startup/ui/CameraShake.h"

namespace GVLEngine::LocationStage::SupportItems {

FIELDS(DeployableSlot, locked, unlocked, noWaitingSlot, waitingSlot, flashGO, iconTr)
OPERATIONS(DeployableSlot, Click)

void DeployableSlot::SetOpen(bool isOpen) {
    locked->SetActive(!isOpen);
    unlocked->SetActive(isOpen);
}

void DeployableSlot::ShowWaiting(bool isWaiting) {
    if (!unlocked->IsActiveSelf()) return;
    SetActive(waitingSlot, isWaiting);
    SetActive(noWaitingSlot, !isWaiting);
}

void DeployableSlot::AddDeployable(Shared<Data::Deployable> item) {
    iconTr->DestroyChildren();
    // A null item empties the slot: the old icon is already gone and no new one is made.
    deployableData = item ? item->deployableData : nullptr;
    if (item) MakeCopy(item->managerSlotIcon, iconTr);
}

void DeployableSlot::ChangeDeployable(Ref<Data::SupportItemTable> item) {
    // At this point deployableData still names the outgoing item, so the call must precede
    // AddDeployable, which overwrites it. If the change is refused, the slot stays as it was.
    if (!DataManager::SharedInstance->SupportItemsData()->ChangeDeployable(deployableData, item)) return;
    AddDeployable(DataManager::SharedInstance->DeployablesData()->GetDeployable(item));
    SetActive(flashGO, true);
    CameraShake::ShakeCanvas(0.1f, 10);
    Data::ShowAchievementOnce("The great strategist");
}

void DeployableSlot::Click() {
    DeployablesManager& manager = *DeployablesManager::SharedInstance;
    if (!manager.onEquipMode) {
        if (deployableData) manager.GetDeployableThumb(deployableData)->Click();
        return;
    }
    PlayUISound("Click1");
    if (unlocked->IsActiveSelf()) ChangeDeployable(manager.GetSelectedDeployable());
    // This runs for a locked slot too, so a tap there ends equip mode without placing anything.
    manager.SetEquipMode(false);
}

}  // namespace GVLEngine::LocationStage::SupportItems
