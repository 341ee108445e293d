#pragma once
#include "game/legacy/units/OldUnit.h"

namespace GVLEngine {
struct PerkData;
}
namespace GVLEngine::Entity::Hero::Deprecated {
class HeroAI;
}

namespace GVLEngine::Entity::Deprecated {

class HelperFSM;

// The companion that a perk gives an old hero. It grows with its master's base weapon; its `HelperFSM` decides.
class HelperAI : public Component {
public:
    static constexpr int order = -1;  // the other parts of the unit read its values

    Ref<SceneObject> helperGFX;
    Ref<HelperFSM> helperFSM;
    Ref<AnimationMachine> animator;
    Ref<StaminaController> staminaController;
    Ref<PerkData> perkData;
    Ref<Hero::Deprecated::HeroAI> masterAI;  // unless the squad has the perk's master

    std::string name;
    int stamina = 0, maxStamina = 0, damage = 0;
    float speed = 0;
    float attackDelay = 0, attackDelayElapsed = 0;
    int attackRange = 0, chaseRange = 0;  // pixels

    void OnFirstFrame() override;
    void OnFrame() override;

    Ref<Hero::Deprecated::HeroAI> GetMasterAI() const { return masterAI; }
    Ref<SceneObject> FindClosestEnemy(float min, float max) const;
    void SetBodyDirection(float direction) { Face(helperGFX, direction); }

    void StartRepeatedAttack() { repeatedAttack = StartRoutine(RepeatedAttack()); }
    void StopRepeatedAttack() { repeatedAttack.Stop(); }
    void DoDamage();
    bool TakeDamage(int amount);  // true when it died
    void Die();
    DESCRIBED

private:
    Routine RepeatedAttack();

    engine::RoutineHandle repeatedAttack;
};

}  // namespace GVLEngine::Entity::Deprecated
