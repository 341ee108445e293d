#include "game/battle/objects/workplaces/DestructibleBehaviour.h"

#include "engine/data/Fields.h"
#include "game/battle/Lookup.h"
#include "game/battle/objects/common/SpriteFlash.h"

namespace GVLEngine {

FIELDS(DestructibleBehaviour, maxHp, hp)

Ref<BreakableBar> DestructibleBehaviour::GetHPController() {
    if (!hpController && AmongChildren(*this, hpController)) hpController->Init();
    return hpController;
}

void DestructibleBehaviour::FlashBody(Colour colour) {
    if (const Ref<SpriteFlash> flash = GetInChildren<SpriteFlash>()) flash->Flash(colour);
}

void DestructibleBehaviour::Explode() { Destroy(object); }

}  // namespace GVLEngine
