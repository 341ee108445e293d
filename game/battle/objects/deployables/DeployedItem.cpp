/*
 * Gives breakable support items a common way on and off the map. Register() enters an item with
 * the controller, and Remove() takes it out and destroys it; Break() leads there through Die(),
 * which a derived item can replace.
 */
#include "game/battle/objects/deployables/DeployedItem.h"

#include "engine/data/Fields.h"
#include "game/battle/Effects.h"
#include "game/battle/Lookup.h"
#include "game/battle/objects/deployables/DeployablesController.h"
#include "game/battle/units/targets/AttackerSlotController.h"

namespace GVLEngine {

DERIVED_FIELDS(DeployedItem, BreakableObject)

Ref<Entity::Tools::AttackerSlotController> DeployedItem::GetAttackerSlots() {
    return OnSameObject(*this, attackerSlotController);
}

void DeployedItem::Die() {
    ShowPooled("Explosion1", object->Position());
    Remove();
}

void DeployedItem::Register(DeployableType as) {
    // Remembered because Remove() must name the same type to reach the right list.
    listedAs = as;
    if (const Ref<BreakableBar> bar = GetHPController()) bar->Init();
    if (DeployablesController::SharedInstance) DeployablesController::SharedInstance->AddDeployable(object, as);
}

void DeployedItem::Remove() {
    if (DeployablesController::SharedInstance)
        DeployablesController::SharedInstance->RemoveDeployable(object, listedAs);
    Destroy(object);
}

}  // namespace GVLEngine
