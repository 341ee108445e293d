#pragma once
#include "game/battle/objects/common/BreakableBar.h"

namespace GVLEngine {
class SpriteFlash;
enum class DeployableType;
}  // namespace GVLEngine
namespace GVLEngine::Entity::Tools {
class AttackerSlotController;
}

namespace GVLEngine {

// What all support items on the map share that zombies can break.
class DeployedItem : public Component, public Breakable {
public:
    float maxHp = 100, hp = 100;

    Ref<BreakableBar> GetHPController();
    Ref<SpriteFlash> GetBodyFlash();
    Ref<Entity::Tools::AttackerSlotController> GetAttackerSlots();
    virtual void Die();

    float& HitPoints() override { return hp; }
    float MaxHitPoints() const override { return maxHp; }
    void FlashBody(Colour colour) override;
    void Break() override { Die(); }
    DESCRIBED

protected:
    void Register(DeployableType as);  // once its hit points are set
    void Remove();

private:
    DeployableType listedAs{};
    Ref<BreakableBar> hpController;
    Ref<SpriteFlash> spriteFlashBodyGFX;
    Ref<Entity::Tools::AttackerSlotController> attackerSlotController;
};

}  // namespace GVLEngine
