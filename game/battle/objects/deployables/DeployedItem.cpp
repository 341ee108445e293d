#include "game/battle/objects/deployables/DeployedItem.h"

#include "engine/core/SceneObject.h"
#include "engine/data/Fields.h"
#include "game/battle/objects/common/SpriteFlash.h"
#include "game/battle/units/AttackerSlotController.h"
#include "game/battle/units/Lookup.h"

namespace GVLEngine {

FIELDS(DeployedItem, maxHp, hp)

Ref<BreakableBar> DeployedItem::GetHPController() {
    if (!hpController && Entity::Tools::AmongChildren(*this, hpController)) hpController->Init();
    return hpController;
}
Ref<SpriteFlash> DeployedItem::GetBodyFlash() { return Entity::Tools::AmongChildren(*this, spriteFlashBodyGFX); }
Ref<Entity::Tools::AttackerSlotController> DeployedItem::GetAttackerSlots() {
    return Entity::Tools::OnSameObject(*this, attackerSlotController);
}

void DeployedItem::FlashBody(Colour colour) {
    if (GetBodyFlash()) spriteFlashBodyGFX->Flash(colour);
}

void DeployedItem::Die() { Destroy(Ref<SceneObject>(object)); }

}  // namespace GVLEngine
