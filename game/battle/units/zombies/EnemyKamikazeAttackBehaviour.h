#pragma once
#include "game/battle/units/zombies/EnemyAttackBehaviour.h"

namespace GVLEngine::Entity::Enemy {

// Rushes at its target, and dies with its blow.
class EnemyKamikazeAttackBehaviour : public EnemyAttackBehaviour {
public:
    void OnEnable() override;
    void OnFrame() override;
    void TryHitOpponent() override;
    void Shot();
    void TryAttackTheBase();
    Routine BodyLinearRush(Vector2 end);
    DESCRIBED

private:
    void DieOfTheBlow();

    bool hasRushed = false;  // since it was switched on
};

}  // namespace GVLEngine::Entity::Enemy
