/*
 * Builds the list of support items, tells which one is selected and switches equip mode. The first
 * frame copies the thumbs and selects the first, which opens its panel. The selection lives in the
 * thumbs' own flags, so the lookups walk the list. Equip mode starts at the panel's button and
 * ends with the tap on a slot.
 */
#include "game/meta/heroes/support/DeployablesManager.h"

#include "engine/core/SharedInstance.h"
#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/gear/DeployablesData.h"
#include "game/meta/heroes/support/DeployableThumb.h"
#include "game/meta/heroes/support/DeployableUIBehaviour.h"
#include "game/meta/map/LocationUILayerControl.h"
#include "game/startup/scenes/SceneChanger.h"

namespace GVLEngine::LocationStage::SupportItems {

FIELDS(DeployablesManager, deployableListTr, detailsTr, deployablesRing)
OPERATIONS(DeployablesManager, SwitchToMissionMapStage)

Ref<DeployablesManager> DeployablesManager::SharedInstance;

void DeployablesManager::OnWake() { BecomeShared(SharedInstance, this); }

void DeployablesManager::OnFirstFrame() {
    for (const Shared<Data::Deployable>& item : DataManager::SharedInstance->DeployablesData()->deployables) {
        // An item without a managerThumb gets no entry, so the lookups below can't find it.
        if (!item->managerThumb) continue;
        const Ref<DeployableThumb> thumb = MakeCopy(item->managerThumb, deployableListTr)->Get<DeployableThumb>();
        thumb->Init(item);
        thumbList.Add(thumb);
    }
    // Select is used instead of Click because nothing needs unselecting yet, and it makes no
    // sound.
    if (!thumbList.IsEmpty()) thumbList[0]->Select();
}

Ref<DeployableThumb> DeployablesManager::GetSelectedDeployableThumb() const {
    for (const Ref<DeployableThumb> thumb : thumbList)
        if (thumb->isSelected) return thumb;
    return nullptr;
}

Ref<Data::SupportItemTable> DeployablesManager::GetSelectedDeployable() const {
    const Ref<DeployableThumb> thumb = GetSelectedDeployableThumb();
    // Null when no thumb is selected, as with an empty list.
    return thumb ? thumb->item->deployableData : nullptr;
}

Ref<DeployableThumb> DeployablesManager::GetDeployableThumb(Ref<Data::SupportItemTable> item) const {
    for (const Ref<DeployableThumb> thumb : thumbList)
        if (thumb->item->deployableData == item) return thumb;
    return nullptr;
}

void DeployablesManager::UnSelectAllDeployable() {
    for (const Ref<DeployableThumb> thumb : thumbList) thumb->isSelected = false;
}

void DeployablesManager::SetEquipMode(bool on) {
    onEquipMode = on;
    deployablesRing->ShowWaiting(on);
    const Ref<LocationUILayerControl> layer = GetInParents<LocationUILayerControl>();
    // Leaving only the slots' buttons on keeps the player from selecting another item before a
    // slot has taken this one. Locked slots are among them, so a tap on one can still end the
    // mode.
    if (on) layer->SetAllButtonsInactiveExceptForThese(deployablesRing->GetSlotButtons());
    else layer->SetAllButtonsActive();
}

void DeployablesManager::SwitchToMissionMapStage() { FadeToScene("EpisodeMap", false); }

}  // namespace GVLEngine::LocationStage::SupportItems
