#pragma once
#include "game/battle/objects/common/BreakableBar.h"

namespace GVLEngine {

class SpriteFlash;

// Something on the map with hit points of its own. Its bar and the flash of its body are among its children.
class BreakableObject : public Component, public Breakable {
public:
    float maxHp = 100, hp = 100;

    Ref<BreakableBar> GetHPController() { return BreakableBar::Of(*this, hpController); }
    Ref<SpriteFlash> GetBodyFlash();

    float& HitPoints() override { return hp; }
    float MaxHitPoints() const override { return maxHp; }
    void FlashBody(Colour colour) override;
    DESCRIBED

private:
    Ref<BreakableBar> hpController;
    Ref<SpriteFlash> spriteFlashBodyGFX;
};

}  // namespace GVLEngine
