#include "game/battle/objects/deployables/DeployedItem.h"

#include "engine/data/Fields.h"
#include "game/battle/Lookup.h"
#include "game/battle/objects/common/SpriteFlash.h"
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

void DeployedItem::Die() { Destroy(object); }

}  // namespace GVLEngine
