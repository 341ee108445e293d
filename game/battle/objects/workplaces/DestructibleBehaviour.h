#pragma once
#include "game/battle/objects/common/BreakableBar.h"

namespace GVLEngine {

class SpriteFlash;

// An object that the heroes shoot apart.
class DestructibleBehaviour : public Component, public Breakable {
public:
    float maxHp = 100, hp = 100;

    Ref<BreakableBar> GetHPController();
    void Explode();

    float& HitPoints() override { return hp; }
    float MaxHitPoints() const override { return maxHp; }
    void FlashBody(Colour colour) override;
    void Break() override { Explode(); }
    DESCRIBED

private:
    Ref<BreakableBar> hpController;
};

}  // namespace GVLEngine
