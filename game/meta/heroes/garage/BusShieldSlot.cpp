/*
 * Shows one shield slot and moves owned shields in and out of it. The slotID of each owned shield
 * in the store is the record of what is mounted, with -1 for a spare one; the slot's own data is
 * just what it last displayed. Mount and ClearSlot change that record and then tell the garage
 * layer, and neither redraws the slot itself.
 */
#include "game/meta/heroes/garage/BusShieldSlot.h"

#include "engine/data/Fields.h"
#include "engine/ui/Text.h"
#include "game/data/DataManager.h"
#include "game/data/Find.h"
#include "game/data/ServiceLinks.h"
#include "game/data/gear/BusShieldStoreData.h"
#include "game/meta/heroes/garage/GarageLayerBehaviour.h"
#include "game/meta/heroes/garage/ShieldLayerBehaviour.h"

#include <fmt/format.h>

namespace GVLEngine::LocationStage::Garage {

FIELDS(BusShieldSlot, busShieldType, slotID, iconTr, lockedIconGO, emptyIconGO, parameterGO, clearBtnGO, slotWhite,
       durabilityText)
OPERATIONS(BusShieldSlot, Select, ClearSlot)

static Data::BusShieldStoreData& Store() { return *DataManager::SharedInstance->BusShieldStoreData(); }

Shared<Data::BusSlotItem> MountedShield(Data::BusShieldType type, int slotID) {
    return FindFirst(Store().shieldList, [&](const Data::BusSlotItem& owned) {
        const Ref<Data::BusShieldData> shield = Store().GetShieldDataByID(owned.shieldID);
        // A window shield must match the slot number, while a wheel shield counts as mounted with
        // any number from 0 up. An owned shield whose ID has no data in the store is passed over.
        return shield && shield->busShieldType == type &&
               (type == Data::BusShieldType::WINDOW ? owned.slotID == slotID : owned.slotID >= 0);
    });
}

// The g format drops trailing zeros: 60.0 gives "+60" and 2.5 gives "+2.5".
std::string DurabilityText(const Data::BusShieldData& shield) { return fmt::format("+{:g}", shield.durability); }

void BusShieldSlot::SetLocked() { Show(nullptr, true); }

void BusShieldSlot::ShowMounted() {
    const Shared<Data::BusSlotItem> mounted = MountedShield(busShieldType, slotID);
    Show(mounted ? Store().GetShieldDataByID(mounted->shieldID) : nullptr, false);
}

void BusShieldSlot::Show(Ref<Data::BusShieldData> shield, bool isLocked) {
    data = shield;
    lockedIconGO->SetActive(isLocked);
    emptyIconGO->SetActive(!isLocked && !shield);
    for (const Ref<SceneObject>& part : {parameterGO, clearBtnGO}) part->SetActive(static_cast<bool>(shield));
    // The old picture goes before the early return, so empty and locked slots keep none.
    iconTr->DestroyChildren();
    if (!shield) return;
    MakeCopy(shield->shieldGarageSlotGO, iconTr);
    durabilityText->text = DurabilityText(*shield);
}

void BusShieldSlot::Flash() { SetActive(slotWhite, true); }

void BusShieldSlot::Select() {
    // The lock icon doubles as the lock state; no separate flag is kept.
    if (!lockedIconGO->IsActiveSelf()) GarageLayerBehaviour::SharedInstance->shieldLayerBehaviour->ShowSubMenu(this);
}

void BusShieldSlot::Mount(Ref<Data::BusShieldData> shield) {
    // Frees the present shield first, so that two never share this slot.
    Unmount();
    // Several owned shields can have the same shieldID, and -1 picks one that is not in use
    // elsewhere. The caller must make sure that such a spare exists, as the result is used at
    // once.
    FindFirst(Store().shieldList, [&](const Data::BusSlotItem& owned) {
        return owned.shieldID == shield->shieldID && owned.slotID == -1;
    })->slotID = slotID;
    Data::ShowAchievementOnce("Dangerous safari");
    Flash();
    GarageLayerBehaviour::SharedInstance->OnShieldsChanged();
}

void BusShieldSlot::ClearSlot() {
    Unmount();
    GarageLayerBehaviour::SharedInstance->OnShieldsChanged();
}

void BusShieldSlot::Unmount() {
    if (const Shared<Data::BusSlotItem> mounted = MountedShield(busShieldType, slotID)) mounted->slotID = -1;
}

}  // namespace GVLEngine::LocationStage::Garage
