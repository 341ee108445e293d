/*
 * Lends its hit points and the flash among its children to `BreakableBar`, which does the
 * counting. What happens on `Break` is left to derived classes.
 */
#include "game/battle/objects/common/BreakableObject.h"

#include "engine/data/Fields.h"
#include "game/battle/Lookup.h"
#include "game/battle/objects/common/SpriteFlash.h"

namespace GVLEngine {

FIELDS(BreakableObject, maxHp, hp)

Ref<SpriteFlash> BreakableObject::GetBodyFlash() { return AmongChildren(*this, spriteFlashBodyGFX); }

void BreakableObject::FlashBody(Colour colour) {
    if (GetBodyFlash()) spriteFlashBodyGFX->Flash(colour);
}

}  // namespace GVLEngine
