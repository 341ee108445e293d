#include "game/battle/objects/deployables/DeployedItem.h"

#include "engine/data/Fields.h"
#include "game/battle/Effects.h"
#include "game/battle/Lookup.h"
#include "game/battle/objects/common/SpriteFlash.h"
#include "game/battle/objects/deployables/DeployablesController.h"
#include "game/battle/units/targets/AttackerSlotController.h"

namespace GVLEngine {

FIELDS(DeployedItem, maxHp, hp)

Ref<BreakableBar> DeployedItem::GetHPController() {
    if (!hpController && AmongChildren(*this, hpController)) hpController->Init();
    return hpController;
}
Ref<SpriteFlash> DeployedItem::GetBodyFlash() { return AmongChildren(*this, spriteFlashBodyGFX); }
Ref<Entity::Tools::AttackerSlotController> DeployedItem::GetAttackerSlots() {
    return OnSameObject(*this, attackerSlotController);
}

void DeployedItem::FlashBody(Colour colour) {
    if (GetBodyFlash()) spriteFlashBodyGFX->Flash(colour);
}

void DeployedItem::Die() {
    ShowPooled("Explosion1", object->Position());
    Remove();
}

void DeployedItem::Register(DeployableType as) {
    listedAs = as;
    if (AmongChildren(*this, hpController)) hpController->Init();
    if (DeployablesController::SharedInstance) DeployablesController::SharedInstance->AddDeployable(object, as);
}

void DeployedItem::Remove() {
    if (DeployablesController::SharedInstance)
        DeployablesController::SharedInstance->RemoveDeployable(object, listedAs);
    Destroy(object);
}

}  // namespace GVLEngine
