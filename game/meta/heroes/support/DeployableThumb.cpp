/*
 * Redraws a list entry from its item every frame and makes it the selected one when tapped. Init
 * has to bind the item before the first frame, since OnFrame reads it unchecked. Selecting also
 * replaces the manager's details panel with one made for this item.
 */
#include "game/meta/heroes/support/DeployableThumb.h"

#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/data/gear/DeployablesData.h"
#include "game/meta/heroes/support/DeployableDetailsPanel.h"
#include "game/meta/heroes/support/DeployablesManager.h"
#include "game/startup/audio/AudioManager.h"

namespace GVLEngine::LocationStage::SupportItems {

FIELDS(DeployableThumb, iconTr, bgOnGO, bgOffGO, bgOffNewGO, lockedIcon, eliteIcon, lvlGO, paff, lvlValueText)
OPERATIONS(DeployableThumb, Click, DoUnlock)

using Data::UnitStatus;

void DeployableThumb::OnFrame() {
    const bool isLocked = item->saveable.status == UnitStatus::LOCKED;
    // Must precede isNew, so that a selected UNLOCKED_NEW item loses its badge in this same frame.
    // The check for LOCKED keeps a mere selection from unlocking the item.
    if (isSelected && !isLocked) item->SetStatus(UnitStatus::UNLOCKED);
    const bool isNew = !isLocked && item->saveable.status != UnitStatus::UNLOCKED;
    const bool isForSale = item->acquisitionType == Data::AcquisitionType::ELITE;
    bgOnGO->SetActive(isSelected);
    bgOffGO->SetActive(!isSelected && !isNew);
    bgOffNewGO->SetActive(isNew);
    lockedIcon->SetActive(isLocked && !isForSale);
    eliteIcon->SetActive(isLocked && isForSale);
    lvlGO->SetActive(!isLocked);
    lvlValueText->text = std::to_string(item->saveable.lvl);
}

void DeployableThumb::Init(Shared<Data::Deployable> shown) {
    item = shown;
    object->SetName(item->name);
    MakeCopy(item->managerSlotIcon, iconTr);
}

void DeployableThumb::Click() {
    PlayUISound("Click3");
    // Select sets only its own flag, so without this the previous thumb would stay selected as
    // well.
    DeployablesManager::SharedInstance->UnSelectAllDeployable();
    Select();
}

void DeployableThumb::Select() {
    DeployablesManager& manager = *DeployablesManager::SharedInstance;
    isSelected = true;
    // The old panel has to go before its reference is overwritten on the next line.
    Destroy(manager.currentDetailsPanelGO);
    manager.currentDetailsPanelGO = MakeCopy(item->managerDetailsPanel, manager.detailsTr);
    manager.currentDetailsPanelGO->Get<DeployableDetailsPanel>()->Init(item);
}

void DeployableThumb::DoUnlock() {
    SetActive(paff, true);
    // OnFrame shows this status as new until the thumb is selected, then turns it into UNLOCKED.
    item->SetStatus(UnitStatus::UNLOCKED_NEW);
}

}  // namespace GVLEngine::LocationStage::SupportItems
