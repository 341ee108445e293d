#pragma once
#include "game/battle/objects/common/BreakableBar.h"

namespace GVLEngine::Entity::BaseCamp {

// The bus.
class BaseCampBehaviour : public Component, public Breakable {
public:
    static Ref<BaseCampBehaviour> SharedInstance;

    bool attackable = false;
    float health = 100, maxHealth = 100;

    void OnWake() override;
    // Whether something stands where it can strike the bus.
    bool CheckIfIAmInTheHotZone(Ref<SceneObject> entity) const;
    Vector2 GetRandomPosition() const;  // in that zone
    Ref<BreakableBar> GetBaseCampHPController();
    void Die();

    float& HitPoints() override { return health; }
    float MaxHitPoints() const override { return maxHealth; }
    void FlashBody(Colour colour) override;
    void Break() override { Die(); }
    DESCRIBED

private:
    Ref<BreakableBar> hpController;
};

}  // namespace GVLEngine::Entity::BaseCamp
