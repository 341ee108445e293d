/*
 * Shows which shield slots of the bus are open and offers the free shields that fit a tapped slot.
 * The bus level decides how many windows are open; RefreshSlots applies that when the layer is
 * enabled and after shields change. ShowSubMenu picks one of two submenus and fills it from the
 * player's shield store.
 */
#include "game/meta/heroes/garage/ShieldLayerBehaviour.h"

#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/gear/BusData.h"
#include "game/data/gear/BusShieldStoreData.h"
#include "game/meta/heroes/garage/BusShieldSlot.h"
#include "game/meta/heroes/garage/ShieldSubmenu.h"

namespace GVLEngine::LocationStage::Garage {

FIELDS(ShieldLayerBehaviour, blackBGLayerGO, shieldTopSubMenu, shieldBottomSubMenu, windowShieldSlots,
       frontWheelShieldSlot, rearWheelShieldSlot)
OPERATIONS(ShieldLayerBehaviour, HideSubMenu)

static int OpenWindowSlots() {
    // slotNum counts the wheels too, so a level with slotNum 5 opens 3 windows, those with slotID
    // 0, 1 and 2.
    constexpr int wheels = 2;
    const Data::BusData& bus = *DataManager::SharedInstance->BusData();
    return static_cast<int>(bus.parameters.At(bus.saveables.busLvl).slotNum) - wheels;
}

void ShieldLayerBehaviour::RefreshSlots() {
    HideSubMenu();
    frontWheelShieldSlot->ShowMounted();
    rearWheelShieldSlot->ShowMounted();
    for (const Ref<BusShieldSlot>& slot : windowShieldSlots) {
        if (slot->slotID < OpenWindowSlots()) slot->ShowMounted();
        else slot->SetLocked();
    }
}

void ShieldLayerBehaviour::ShowNewBusLevel() {
    RefreshSlots();
    // Flashes the window opened last. The new level must already be stored, at least one window
    // must be open, and the list must stand in order of slotID: with 3 open, index 2 flashes.
    windowShieldSlots.at(OpenWindowSlots() - 1)->Flash();
}

void ShieldLayerBehaviour::ShowSubMenu(Ref<BusShieldSlot> slot) {
    // The two submenus are separate objects, so the other one would stay open without this.
    HideSubMenu();
    const Ref<ShieldSubmenu> menu =
        slot->busShieldType == Data::BusShieldType::WINDOW ? shieldTopSubMenu : shieldBottomSubMenu;
    blackBGLayerGO->SetActive(true);
    menu->object->SetActive(true);
    menu->object->SetPosition(slot->object->Position());
    // Must come before the filling: TryAddMenuItem adds to items already listed, and old ones
    // would be counted again.
    menu->ClearMenu();
    const Data::BusShieldStoreData& store = *DataManager::SharedInstance->BusShieldStoreData();
    for (const Shared<Data::BusSlotItem>& owned : store.shieldList) {
        const Ref<Data::BusShieldData> shield = store.GetShieldDataByID(owned->shieldID);
        // A slotID of -1 marks a shield that is mounted nowhere. Those whose ID finds no data are
        // passed over.
        if (owned->slotID == -1 && shield && shield->busShieldType == slot->busShieldType)
            menu->TryAddMenuItem(slot, shield);
    }
}

void ShieldLayerBehaviour::HideSubMenu() {
    blackBGLayerGO->SetActive(false);
    shieldTopSubMenu->object->SetActive(false);
    shieldBottomSubMenu->object->SetActive(false);
}

}  // namespace GVLEngine::LocationStage::Garage
