/*
 * Draws the mounted shields on the bus by looking each place up in the shield store and copying
 * the shield's garage model there. Nothing is remembered between calls, so GetShields must run
 * again after a shield is mounted or removed.
 */
#include "game/meta/heroes/garage/BusGarageBehaviour.h"

#include "engine/animation/AnimationMachine.h"
#include "engine/data/Fields.h"
#include "game/data/DataManager.h"
#include "game/data/gear/BusShieldStoreData.h"
#include "game/meta/heroes/garage/BusShieldSlot.h"

namespace GVLEngine::LocationStage::Garage {

FIELDS(BusGarageBehaviour, windowShieldSlots, frontWheelShieldSlot, rearWheelShieldSlot, animator)

static void DrawShield(Ref<SceneObject> place, Data::BusShieldType type, int slotID = 0) {
    // Cleared before the lookup, so a place whose shield was taken off ends up bare.
    place->DestroyChildren();
    if (const Shared<Data::BusSlotItem> mounted = MountedShield(type, slotID))
        MakeCopy(
            DataManager::SharedInstance->BusShieldStoreData()->GetShieldDataByID(mounted->shieldID)->shieldGarageGO,
            place);
}

void BusGarageBehaviour::GetShields() {
    // The position in the list serves as the slotID, so its order matters.
    for (int slot = 0; slot < std::ssize(windowShieldSlots); ++slot)
        DrawShield(windowShieldSlots[slot], Data::BusShieldType::WINDOW, slot);
    DrawShield(frontWheelShieldSlot, Data::BusShieldType::FRONT_WHEEL);
    DrawShield(rearWheelShieldSlot, Data::BusShieldType::REAR_WHEEL);
}

void BusGarageBehaviour::RefreshShields() {
    GetShields();
    animator->SetTrigger("Tap");
}

}  // namespace GVLEngine::LocationStage::Garage
