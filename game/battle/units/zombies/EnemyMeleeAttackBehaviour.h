#pragma once
#include "game/battle/units/zombies/EnemyAttackBehaviour.h"

namespace GVLEngine::Entity::Enemy {

// Strikes again and again; some kinds shield others, heal themselves, die or turn into another zombie instead.
class EnemyMeleeAttackBehaviour : public EnemyAttackBehaviour {
public:
    bool hasAttackAnimation = false;  // its clip tells when the blow lands; else it lands at once
    float healUpPerCausedDamageValue = 0;
    float healUpSupport = 0;
    bool attackWithDeath = false;
    bool attackWithTransformEnemy = false;

    void OnFirstFrame() override;
    void OnFrame() override;
    void OnDisable() override;
    void TryHitOpponent() override;
    DESCRIBED

protected:
    void OnHeroHit() override;
};

}  // namespace GVLEngine::Entity::Enemy
