#pragma once
#include "game/battle/units/bars/BarControllerBase.h"

namespace GVLEngine {

// A thing that can be broken: what its bar works on. The thing's own component implements it.
class Breakable {
public:
    virtual ~Breakable() = default;
    virtual float& HitPoints() = 0;
    virtual float MaxHitPoints() const = 0;
    virtual void FlashBody(Colour colour) = 0;
    virtual void Break() = 0;
};

// The bar of a breakable thing, and every hit on it.
class BreakableBar : public Entity::Tools::BarControllerBase {
public:
    Ref<Sound> takeDamageSound;

    // The one among the children of a thing, set up when it is first asked for, and kept.
    static Ref<BreakableBar> Of(const Component& thing, Ref<BreakableBar>& kept);

    void Init() override;
    void Refresh() override;
    bool TakeDamage(float damage);  // true when the thing is broken
    DESCRIBED

private:
    Ref<Breakable> Thing();

    Ref<Breakable> thing;
    Ref<SoundSource> playing;
};

}  // namespace GVLEngine
