#pragma once
#include "game/battle/Common.h"

namespace GVLEngine {
class SpriteFlash;
}
namespace GVLEngine::Entity::Deprecated {
class StaminaController;
}
namespace GVLEngine::Entity::Tools {
class AttackerSlotController;
}

namespace GVLEngine::Entity::NPC {

enum class NPC_TYPE {
    STATIC_WITH_DIALOGUE, DYNAMIC_WITH_DIALOGUE, FIGHTER_WITH_DIALOGUE, DIALOGUE_WITH_ANIMATION_ON_END,
};

// What both kinds of rescued survivors are and can. Ranges are in pixels.
class RescuedSurvivor : public Component {
public:
    Ref<SceneObject> helperGFX;  // the body; its picture faces left
    Ref<AnimationMachine> animator;
    Ref<Deprecated::StaminaController> staminaController;
    Ref<Picture> markerPortrait;
    std::string name;  // as speaker of dialogues
    NPC_TYPE npcType{};
    int maxStamina = 0, stamina = 0;
    float speed = 0;
    int damage = 0;
    float attackDelay = 0;
    int attackRange = 0, chaseRange = 0;
    bool isAttackable = false;
    Ref<SpriteFlash> spriteFlash;

    void OnFirstFrame() override;
    bool TakeDamage(int damage);  // true when it died
    void Die();
    Ref<SceneObject> FindClosestEnemy(float min, float max) const;  // in world units
    void SetBodyDirection(float direction);                         // along x
    Ref<AttackerSlotController> GetAttackerSlots();
    DESCRIBED

private:
    Ref<AttackerSlotController> attackerSlotController;
};

}  // namespace GVLEngine::Entity::NPC
