#pragma once
#include "game/battle/Common.h"

namespace GVLEngine::Data {
enum class ENEMY_ATTACK_TYPE;
}

namespace GVLEngine::Entity::Enemy {

class EnemyAIBehaviour;

// What the attacks of zombies share. It sits on an object of its own, which is active while the zombie attacks.
class EnemyAttackBehaviour : public Component {
public:
    ENEMY_ATTACK_TYPE attackType{};
    int damage = 0;
    DamageType damageType{};
    float attackDelay = 0;  // seconds
    float attackRange = 0;  // world units
    Ref<SceneObject> attackPoint;
    Ref<EnemyAIBehaviour> ai;

    void OnFirstFrame() override;
    virtual void TryHitOpponent() = 0;
    Ref<EnemyAIBehaviour> GetAI();
    DESCRIBED

protected:
    bool IsAttackDue();
    int RollDamage() const;
    bool IsAtTheBase();  // then a blow hits the bus and nothing else
    void HitTheBase(int rolledDamage);
    void HitEverythingAround(int rolledDamage);
    bool HitTarget(int rolledDamage);  // false when there was nothing to hit
    virtual void OnHeroHit() {}        // as the target

private:
    bool HitHero(Ref<SceneObject> entity, int rolledDamage);
};

}  // namespace GVLEngine::Entity::Enemy
